/*
 * Keeps a list of uploaded files in which each file has its own title and type. Edits stay local
 * until `submit` sends the whole list, while uploads and deletions reach the server at once and
 * change the list afterwards. As `submit` doesn't check for missing values, the screen has to do
 * so first.
 */
import type { Appointment, DocumentReference } from 'fhir/r4';
import { useRestorableState } from '@/base/navigation/useRestorableState';
import { readDocument, type StoredFile } from '@/features/documents/shared/readDocument';
import { useResumableUpload } from '@/features/documents/shared/useResumableUpload';
import { errorToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { confirmFiles } from './confirmFiles';
import { firstDocumentType } from './documentTypes';
import { useAppointmentDocuments } from './useAppointmentDocuments';
import { useDeleteFiles } from './useDeleteFiles';

/** Uploaded files with their original names. Users still have to select their types. */
const toFiles = (documents: DocumentReference[], type: string) =>
  documents.map(document => ({ ...readDocument(document), type }));

/** Manages uploaded files that each receive their own name and type. */
export function useNewDocuments(appointment: Appointment, documents: DocumentReference[]) {
  const { appointmentId, upload, remove } = useAppointmentDocuments(appointment, 'videoConsultation');
  // The first files start with an empty type, which the screen treats as missing.
  const [files, setFiles] = useRestorableState('files', () => toFiles(documents, ''));
  const removeFromList = (ids: string[]) =>
    setFiles(current => current.filter(({ id }) => !ids.includes(id)));
  const discard = useDeleteFiles(appointmentId, files, removeFromList);

  // Answers with `true` or `false`. The error is shown here, so callers only need to stop on
  // `false`.
  const submit = useMutation(async () => {
    try {
      await confirmFiles(files);
      return true;
    } catch (error) {
      errorToast(error);
      return false;
    }
  });

  const add = useResumableUpload(async picked => {
    const uploaded = await upload(picked);
    // Files that are added later start with the first selectable type, "Lab report".
    if (uploaded) setFiles(current => [...current, ...toFiles(uploaded, firstDocumentType)]);
  });

  return {
    files,
    submit: submit.mutateAsync,
    discard,
    // Merges the changed values into the file with this id. The other files keep their objects,
    // and an unknown id changes nothing.
    change: (id: string, changed: Partial<StoredFile>) =>
      setFiles(current => current.map(file => (file.id === id ? { ...file, ...changed } : file))),
    add,
    async remove(id: string) {
      if (await remove(id)) removeFromList([id]);
    },
  };
}
