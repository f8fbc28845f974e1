/*
 * Lists the single files of an appointment and lets the user rename, delete, view and add them.
 * The list comes from one query, which is fetched again after a save, after a deletion and on
 * return to the screen. The editor and the deletion dialog are driven by state: each is open as
 * long as it holds a file. New files go from the picker through `add` to the naming screen.
 */
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { FlatList, StyleSheet } from 'react-native';
import type { ScreenProps } from '@/base/navigation/routes';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { useRestorableState } from '@/base/navigation/useRestorableState';
import { CommonImages } from '@/base/pictures/commonImages';
import { useText } from '@/base/texts/text';
import { SubmitButton } from '@/components/buttons/SubmitButton';
import { ConfirmationModal } from '@/components/dialogs/ConfirmationModal';
import { HeaderWithIcons } from '@/components/headers/HeaderWithIcons';
import { QueryBody } from '@/components/screen/QueryBody';
import { Screen } from '@/components/screen/Screen';
import { DocumentPicker } from '@/features/documents/shared/DocumentPicker';
import { readDocument, toAttachedFile, type StoredFile } from '@/features/documents/shared/readDocument';
import { sendRequest } from '@/server/network/sendRequest';
import { errorToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { useQuery } from '@/server/network/useQuery';
import { fallBackToLastAnswer } from '../../logic/fallBackToLastAnswer';
import { DocumentRow } from '../components/DocumentRow';
import { EditDocument } from '../components/EditDocument';
import { NoDocuments } from '../components/NoDocuments';
import { getSingleDocuments, updateDocument } from '../data/documents';
import { confirmFiles } from '../logic/confirmFiles';
import { useAppointmentDocuments } from '../logic/useAppointmentDocuments';
import { useUploadAndName } from '../logic/useUploadAndName';

/**
 * Puts the edited values where a FHIR DocumentReference holds them: the type as the display text
 * of a coding and the title on the attachment. The file's content isn't part of the update.
 */
const toUpdate = ({ id, date, type, title }: StoredFile) => ({
  resourceType: 'DocumentReference' as const,
  id,
  type: { coding: [{ display: type }] },
  date,
  content: [{ attachment: { title } }],
});

/** All files of an appointment. Users can rename, delete and add files here. */
export function UploadDocuments({ route: { params } }: ScreenProps<'UploadDocuments'>) {
  const { appoitmentDetail } = params;
  const t = useText();
  const { goBack, navigate } = useNavigation();
  const { appointmentId, patientId, upload, remove } = useAppointmentDocuments(
    appoitmentDetail,
    'videoConsultation',
  );
  // The answer is converted before it reaches the fallback, so new and earlier files have the same
  // form, and an error while reading an entry is treated like a failed request.
  const files = useQuery({ appointmentId, patientId }, (ids, lastFiles?: StoredFile[]) =>
    fallBackToLastAnswer(
      sendRequest(getSingleDocuments, { params: ids }).then(all => all.map(readDocument)),
      lastFiles,
    ),
  );
  // Holds the file as it was when editing began. The editor hands its changes to `save`
  // separately, so the original type can still be checked there.
  const [editedFile, setEditedFile] = useRestorableState<StoredFile>('edited');
  const [fileToDelete, setFileToDelete] = useState<StoredFile>();
  const [isPicking, setIsPicking] = useState(false);
  useOnReturn(files.refetch);

  // The original file decides the route, not the changed one. A file without a type that has just
  // been given "Lab report" has a type in `changed` but none in `editedFile`, so it goes to
  // `confirmFiles`. Checking `changed` would send it as an update.
  const save = useMutation(async (changed: StoredFile) => {
    try {
      // The doctor has never seen a file without a type.
      if (editedFile?.type) await sendRequest(updateDocument, { params: toUpdate(changed) });
      else await confirmFiles([changed]);
      // The editor closes only after the server has accepted the change. On an error it stays open
      // beside the message.
      setEditedFile(undefined);
      files.refetch();
    } catch (error) {
      errorToast(error);
    }
  });
  // The callback runs with the uploaded documents. `fromList` tells the naming screen that it was
  // opened from this list.
  const add = useUploadAndName(upload, documents =>
    navigate('DocumentAdd', { documents, appoitmentDetail, fromList: true }),
  );
  // The id is taken from the argument, so clearing the state first closes the dialog at once
  // without losing track of the file. The list is fetched again only if `remove` reports success.
  async function deleteFile({ id }: StoredFile) {
    setFileToDelete(undefined);
    if (await remove(id)) files.refetch();
  }

  // The viewer receives the whole list in the displayed order, so the row's index also selects the
  // right file there. The dialog is visible only while `fileToDelete` is set, which is why its
  // button can rely on a value.
  return (
    <Screen
      scrolls={false}
      header={
        <HeaderWithIcons
          headerTitle={t('DocumentUpload.editAll')}
          leftImage={CommonImages.ARROW_LEFT}
          leftImageOnClick={goBack}
        />
      }
      footer={
        <SubmitButton titleText={t('WaitingRoom.UploadDocument')} onPressSubmit={() => setIsPicking(true)} />
      }
    >
      <QueryBody query={files} isEmpty={all => !all.length} empty={<NoDocuments />}>
        {all => (
          <FlatList
            data={all}
            keyExtractor={({ id }) => id}
            contentContainerStyle={styles.list}
            renderItem={({ item, index }) => (
              <DocumentRow
                file={item}
                onOpen={() =>
                  navigate('DocumentView', { data: all.map(toAttachedFile), selectedIndex: index })
                }
                onEdit={() => setEditedFile(item)}
                onDelete={() => setFileToDelete(item)}
              />
            )}
          />
        )}
      </QueryBody>
      {editedFile && (
        <EditDocument
          file={editedFile}
          onClose={() => setEditedFile(undefined)}
          onSave={changed => void save.mutateAsync(changed)}
        />
      )}
      <ConfirmationModal
        isvisible={!!fileToDelete}
        title={t('DocumentUpload.deleteTitle')}
        description={t('DocumentUpload.deleteText')}
        leftBtTitle={t('Button.cancel')}
        onLeftButtonClcik={() => setFileToDelete(undefined)}
        rightBtTitle={t('DocumentUpload.deleteIt')}
        onRighButtonClick={() => void deleteFile(fileToDelete!)}
      />
      <DocumentPicker show={isPicking} hide={() => setIsPicking(false)} onChoose={add} />
    </Screen>
  );
}

/**
 * No theme values are used, so one object outside the component serves all renders.
 */
const styles = StyleSheet.create({ list: { gap: 12, padding: 16 } });
