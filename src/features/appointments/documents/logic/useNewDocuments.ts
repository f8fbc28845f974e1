import type { Appointment, DocumentReference } from 'fhir/r4';
import { useRestorableState } from '@/base/navigation/useRestorableState';
import { errorToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { confirmFiles } from './confirmFiles';
import { firstType } from './documentTypes';
import { readDocument, type StoredFile } from '@/features/documents/shared/readDocument';
import { useResumableUpload } from '@/features/documents/shared/useResumableUpload';
import { useAppointmentDocuments } from './useAppointmentDocuments';
import { useDiscard } from './useDiscard';

/** Stored files under the names that they came with. Their kinds are still to be said. */
const toNamed = (documents: DocumentReference[], type: string) =>
  documents.map(document => ({ ...readDocument(document), type }));

/** Uploaded files of which each gets a name and a kind of its own. */
export function useNewDocuments(appointment: Appointment, documents: DocumentReference[]) {
  const { appointmentId, upload, remove } = useAppointmentDocuments(appointment, 'videoConsultation');
  const [files, setFiles] = useRestorableState('files', () => toNamed(documents, ''));
  const drop = (ids: string[]) => setFiles(now => now.filter(({ id }) => !ids.includes(id)));
  const discard = useDiscard(appointmentId, files, drop);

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
    const stored = await upload(picked);
    if (stored) setFiles(now => [...now, ...toNamed(stored, firstType)]);
  });

  return {
    files,
    submit: submit.mutate,
    discard,
    change: (id: string, changed: Partial<StoredFile>) =>
      setFiles(now => now.map(file => (file.id === id ? { ...file, ...changed } : file))),
    add,
    async remove(id: string) {
      if (await remove(id)) drop([id]);
    },
  };
}
