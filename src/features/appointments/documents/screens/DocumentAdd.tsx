import { useNavigation } from '@react-navigation/native';
import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ScreenProps } from '@/base/navigation/routes';
import { CommonImages } from '@/base/pictures/commonImages';
import { ProfileImages } from '@/base/pictures/profileImages';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { NormalButton } from '@/components/buttons/NormalButton';
import { Press } from '@/components/buttons/Press';
import { SubmitButton } from '@/components/buttons/SubmitButton';
import { useScrollToField } from '@/components/fields/useScrollToField';
import { HeaderWithIcons } from '@/components/headers/HeaderWithIcons';
import { Graphic } from '@/components/images/Graphic';
import { Screen } from '@/components/screen/Screen';
import { DocumentPicker } from '@/features/documents/shared/DocumentPicker';
import { DocumentPreview } from '@/features/documents/shared/DocumentPreview';
import { DiscardQuestion } from '../components/DiscardQuestion';
import { NameAndType } from '../components/NameAndType';
import { useLeaveSaved } from '../logic/useLeaveSaved';
import { useNewDocuments } from '../logic/useNewDocuments';

/** Names uploaded files one by one. */
export function DocumentAdd({ route: { params } }: ScreenProps<'DocumentAdd'>) {
  const { appoitmentDetail, documents, fromList } = params;
  const t = useText();
  const { text, typography } = useTokenizedTheme();
  const { goBack } = useNavigation();
  const leave = useLeaveSaved(appoitmentDetail);
  const { files, ...act } = useNewDocuments(appoitmentDetail, documents);
  /** Those that were incomplete when somebody wanted to save. */
  const [checked, setChecked] = useState<string[]>([]);
  const [isPicking, setIsPicking] = useState(false);
  const { scroll, getFieldProps, scrollToField } = useScrollToField<string>();
  const isSaved = useRef(false);

  async function save() {
    setChecked(files.map(({ id }) => id));
    const incomplete = files.find(({ title, type }) => !title || !type);
    if (incomplete) return scrollToField(incomplete.id);
    if (!(await act.submit())) return;
    isSaved.current = true;
    leave(fromList ? undefined : 'UploadDocuments');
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
      {files.map(file => (
        <View key={file.id} style={styles.document}>
          <View>
            <DocumentPreview file={file} />
            <Press
              onPress={() => void act.remove(file.id)}
              pressedOpacity={0.6}
              accessibilityLabel={t('DocumentUpload.delete', { name: file.title })}
              style={styles.delete}
            >
              <Graphic source={ProfileImages.IC_DELETE} style={styles.icon} />
            </Press>
          </View>
          <View style={styles.document} {...getFieldProps(file.id)}>
            <NameAndType
              value={file}
              onChange={changed => act.change(file.id, changed)}
              isChecked={checked.includes(file.id)}
            />
          </View>
        </View>
      ))}
      <NormalButton
        title={t('DocumentUpload.addMore')}
        onPress={() => setIsPicking(true)}
        disableBackgroundColor
        containerStyle={styles.wide}
        titleStyle={[typography.subhead_bold, { color: text.text_highlight_primary }]}
      />
      <DocumentPicker show={isPicking} hide={() => setIsPicking(false)} onChoose={act.add} />
      <DiscardQuestion isDue={files.length > 0} isSaved={() => isSaved.current} discard={act.discard} />
    </Screen>
  );
}

const styles = StyleSheet.create({
  content: { gap: 24 },
  document: { gap: 16 },
  delete: {
    position: 'absolute',
    top: 4,
    end: 4,
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
  },
  icon: { width: 28, height: 28 },
  wide: { width: '100%', minHeight: 52, marginBottom: 0 },
});
