/*
 * Collects one title, type and, for prescriptions, a date for a group of uploaded files. The files
 * live in the batch hook, and the details live in this screen's restorable state until they are
 * passed on for saving. Pressing save marks the gaps, and later edits clear those marks one by
 * one. After a successful save the screen records this before it closes, because the question
 * about discarding files depends on it.
 */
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
import { AddFileTile } from '@/features/documents/shared/AddFileTile';
import { DocumentPicker } from '@/features/documents/shared/DocumentPicker';
import { FileTile } from '@/features/documents/shared/FileTile';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { DiscardConfirmation } from '../components/DiscardConfirmation';
import { PastDateField } from '../components/PastDateField';
import { TypeField } from '../components/TypeField';
import { PRESCRIPTION } from '../logic/documentTypes';
import { useCloseSavedScreen } from '../logic/useCloseSavedScreen';
import { getMissingFields, useDocumentBatch, type DocumentDetails } from '../logic/useDocumentBatch';

/** Gives uploaded files a common title, type and date. Files are deleted if the user leaves without saving. */
export function DocumentUploadView({ route: { params } }: ScreenProps<'DocumentUploadView'>) {
  const { appoitmentDetail, documents, fromWaitingRoom } = params;
  const t = useText();
  const { goBack } = useNavigation();
  // Closes this screen or replaces it, depending on the argument that `save` passes.
  const closeScreen = useCloseSavedScreen(appoitmentDetail);
  const batch = useDocumentBatch(appoitmentDetail, documents);
  // Restorable like the list of files, so that both parts of an unfinished form can come back
  // together. The date is absent until one is chosen.
  const [details, setDetails] = useRestorableState<DocumentDetails>('details', { title: '', type: '' });
  // Starts empty, so nothing is marked before the first attempt to save.
  const [missingFields, setMissingFields] = useState<Partial<ReturnType<typeof getMissingFields>>>({});
  const [isPicking, setIsPicking] = useState(false);
  // The names of the fields are the keys of `getMissingFields`. A new required field needs the
  // same key there, in the order inside `save` and in its `getFieldProps` call.
  const { scroll, getFieldProps, scrollToField } =
    useScrollToField<keyof ReturnType<typeof getMissingFields>>();
  // Kept in a ref, as closing follows in the same call, before a new render could deliver changed
  // state.
  const isSaved = useRef(false);

  const updateDetails = (changed: Partial<DocumentDetails>) => {
    // The new details are computed first, because both the state and the check below need them.
    const newDetails = { ...details, ...changed };
    setDetails(newDetails);
    // A field that was marked as missing isn't marked any more once it is filled.
    const stillMissing = getMissingFields(newDetails);
    // Marks can only be cleared here, never added. If the date of a prescription was marked and
    // the type changes to "Other", the date is no longer required and its mark goes. Switching
    // back to a prescription doesn't bring it back until the next attempt to save.
    setMissingFields(marked => ({
      title: marked.title && stillMissing.title,
      docType: marked.docType && stillMissing.docType,
      date: marked.date && stillMissing.date,
    }));
  };

  async function save() {
    const missing = getMissingFields(details);
    // Marks all gaps at once, although the screen scrolls to just one. With a complete form this
    // also clears old marks.
    setMissingFields(missing);
    // The order matches the fields from top to bottom. With a title of two spaces and no type,
    // both are missing and the title is the target.
    const firstMissing = (['title', 'docType', 'date'] as const).find(name => missing[name]);
    if (firstMissing) return scrollToField(firstMissing);
    // On failure the hook has shown the error. The screen stays open with the details as entered.
    if (!(await batch.confirm(details))) return;
    // Must precede closing, since `DiscardConfirmation` asks for this value through a function.
    isSaved.current = true;
    // Skipped on the way from the waiting room, where the list of documents opens next. Elsewhere
    // the callback is optional.
    if (!fromWaitingRoom) params.setRefreshData?.(true);
    // `DocumentsList` replaces this screen only if it is still in front. Without a name the screen
    // just closes.
    closeScreen(fromWaitingRoom ? 'DocumentsList' : undefined);
  }

  // The date field exists only while the type is a prescription. `getMissingFields` requires a
  // date under the same condition, so `save` doesn't scroll to a field that isn't there.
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
        {batch.files.map((file, index) => (
          <FileTile key={file.id} file={file} index={index} onDelete={() => void batch.remove(file.id)} />
        ))}
        <AddFileTile name={t('DocumentUpload.addMore')} onPress={() => setIsPicking(true)} />
      </View>
      <SensitiveView {...getFieldProps('title')}>
        <InputText
          isLikeSelectField
          title={t('DocumentUpload.title')}
          placeholder={t('DocumentUpload.titleExample')}
          textValue={details.title}
          onChangeText={title => updateDetails({ title })}
          isError={!!missingFields.title}
          errorMessage={missingFields.title ? t('DocumentUpload.titleMissing') : undefined}
        />
      </SensitiveView>
      <View {...getFieldProps('docType')}>
        <TypeField
          type={details.type}
          onChoose={type => updateDetails({ type })}
          error={missingFields.docType ? t('DocumentUpload.typeMissing') : undefined}
        />
      </View>
      {details.type === PRESCRIPTION && (
        <View {...getFieldProps('date')}>
          <PastDateField
            title={t('DocumentUpload.prescriptionDate')}
            date={details.date}
            onChoose={date => updateDetails({ date })}
            error={missingFields.date ? t('DocumentUpload.dateMissing') : undefined}
          />
        </View>
      )}
      <DocumentPicker show={isPicking} hide={() => setIsPicking(false)} onChoose={batch.add} />
      <DiscardConfirmation
        hasUnsavedFiles={batch.files.length > 0}
        isSaved={() => isSaved.current}
        discard={batch.discard}
      />
    </Screen>
  );
}

/**
 * The negative margin lets the wrapping row of tiles extend 6 beyond the content on each side.
 */
const styles = StyleSheet.create({
  content: { gap: 16 },
  tiles: { flexDirection: 'row', flexWrap: 'wrap', margin: -6 },
});
