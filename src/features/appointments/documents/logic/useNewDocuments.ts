import type { Appointment, DocumentReference } from 'fhir/r4';
import { useKept } from '@/base/navigation/useKept';
import { errorToast } from '@/server/network/toasts';
import { useAct } from '@/server/network/useAct';
import { ask } from '@/server/network/wrapper';
import { submitDocument } from '../data/documents';
import { firstType } from './documentTypes';
import { readDocument, type StoredFile } from '@/features/documents/shared/readDocument';
import { useAdding } from '@/features/documents/shared/useAdding';
import { useAppointmentDocuments } from './useAppointmentDocuments';

/** Stored files under the names that they came with. Their kinds are still to be said. */
const toNamed = (documents: DocumentReference[], type: string) =>
  documents.map(document => ({ ...readDocument(document), type }));

const toEntry = ({ id, url, type, title }: StoredFile) => ({
  resource: {
    resourceType: 'DocumentReference',
    id,
    type: { coding: [{ display: type }] },
    date: `${new Date().toISOString().slice(0, 19)}Z`,
    content: [{ attachment: { url, title } }],
  } as DocumentReference,
});

/** Uploaded files of which each gets a name and a kind of its own. */
export function useNewDocuments(appointment: Appointment, documents: DocumentReference[]) {
  const { upload, remove } = useAppointmentDocuments(appointment, 'videoConsultation');
  const [files, setFiles] = useKept('files', () => toNamed(documents, ''));

  const submit = useAct(async () => {
    const params = {
      resourceType: 'Bundle' as const,
      type: 'collection' as const,
      identifier: { value: 'Patient' },
      entry: files.map(toEntry),
    };
    try {
      await ask(submitDocument, { params });
      return true;
    } catch (error) {
      errorToast(error);
      return false;
    }
  });

  const add = useAdding(async picked => {
    const stored = await upload(picked);
    if (stored) setFiles(now => [...now, ...toNamed(stored, firstType)]);
  });

  return {
    files,
    submit: submit.run,
    change: (id: string, changed: Partial<StoredFile>) =>
      setFiles(now => now.map(file => (file.id === id ? { ...file, ...changed } : file))),
    add,
    async remove(id: string) {
      if (await remove(id)) setFiles(now => now.filter(file => file.id !== id));
    },
  };
}
