import { useNavigation } from '@react-navigation/native';
import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ScreenProps } from '@/base/navigation/routes';
import { useRestorableState } from '@/base/navigation/useRestorableState';
import { CommonImages } from '@/base/pictures/commonImages';
import { useText } from '@/base/texts/text';
import { SubmitButton } from '@/components/buttons/SubmitButton';
import { InputText } from '@/components/fields/InputText';
import { useScrollToField } from '@/components/fields/useScrollToField';
import { HeaderWithIcons } from '@/components/headers/HeaderWithIcons';
import { Screen } from '@/components/screen/Screen';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { AddFileTile } from '@/features/documents/shared/AddFileTile';
import { DayField } from '../components/DayField';
import { DiscardQuestion } from '../components/DiscardQuestion';
import { DocumentPicker } from '@/features/documents/shared/DocumentPicker';
import { FileTile } from '@/features/documents/shared/FileTile';
import { TypeField } from '../components/TypeField';
import { PRESCRIPTION } from '../logic/documentTypes';
import { lackingIn, useBatch, type Details } from '../logic/useBatch';
import { useLeaveSaved } from '../logic/useLeaveSaved';

/** Gives uploaded files one title, kind and date. Whoever leaves without that takes them away again. */
export function DocumentUploadView({ route: { params } }: ScreenProps<'DocumentUploadView'>) {
  const { appoitmentDetail, documents, fromWaitingRoom } = params;
  const t = useText();
  const { goBack } = useNavigation();
  const leave = useLeaveSaved(appoitmentDetail);
  const batch = useBatch(appoitmentDetail, documents);
  const [details, setDetails] = useRestorableState<Details>('details', { title: '', type: '' });
  const [lacking, setLacking] = useState<Partial<ReturnType<typeof lackingIn>>>({});
  const [isPicking, setIsPicking] = useState(false);
  const { scroll, getFieldProps, scrollToField } = useScrollToField<keyof ReturnType<typeof lackingIn>>();
  const isSaved = useRef(false);

  const change = (changed: Partial<Details>) => {
    const now = { ...details, ...changed };
    setDetails(now);
    // A field that was marked as missing is marked no longer once it is filled.
    const still = lackingIn(now);
    setLacking(marked => ({
      title: marked.title && still.title,
      docType: marked.docType && still.docType,
      date: marked.date && still.date,
    }));
  };

  async function save() {
    const found = lackingIn(details);
    setLacking(found);
    const first = (['title', 'docType', 'date'] as const).find(name => found[name]);
    if (first) return scrollToField(first);
    if (!(await batch.confirm(details))) return;
    isSaved.current = true;
    if (!fromWaitingRoom) params.setRefreshData?.(true);
    leave(fromWaitingRoom ? 'DocumentsList' : undefined);
  }

  return (
    <Screen
      scrollViewRef={scroll}
      style={styles.content}
      header={
        <HeaderWithIcons
          headerTitle={t('DocumentUpload.details')}
          leftImage={CommonImages.ARROW_LEFT}
          leftImageOnClick={goBack}
        />
      }
      footer={<SubmitButton titleText={t('WaitingRoom.Save')} onPressSubmit={save} />}
    >
      <View style={styles.tiles}>
        {batch.files.map((file, place) => (
          <FileTile key={file.id} file={file} index={place} onDelete={() => void batch.remove(file.id)} />
        ))}
        <AddFileTile name={t('DocumentUpload.addMore')} onPress={() => setIsPicking(true)} />
      </View>
      <SensitiveView {...getFieldProps('title')}>
        <InputText
          isLikeSelectField
          title={t('DocumentUpload.title')}
          placeholder={t('DocumentUpload.titleExample')}
          textValue={details.title}
          onChangeText={title => change({ title })}
          isError={!!lacking.title}
          errorMessage={lacking.title ? t('DocumentUpload.titleMissing') : undefined}
        />
      </SensitiveView>
      <View {...getFieldProps('docType')}>
        <TypeField
          type={details.type}
          onChoose={type => change({ type })}
          error={lacking.docType ? t('DocumentUpload.typeMissing') : undefined}
        />
      </View>
      {details.type === PRESCRIPTION && (
        <View {...getFieldProps('date')}>
          <DayField
            title={t('DocumentUpload.prescriptionDate')}
            date={details.date}
            onChoose={date => change({ date })}
            error={lacking.date ? t('DocumentUpload.dateMissing') : undefined}
          />
        </View>
      )}
      <DocumentPicker show={isPicking} hide={() => setIsPicking(false)} onChoose={batch.add} />
      <DiscardQuestion
        isDue={batch.files.length > 0}
        isSaved={() => isSaved.current}
        discard={batch.discard}
      />
    </Screen>
  );
}

const styles = StyleSheet.create({
  content: { gap: 16 },
  tiles: { flexDirection: 'row', flexWrap: 'wrap', margin: -6 },
});
