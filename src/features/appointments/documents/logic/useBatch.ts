/*
 * Keeps the uploaded files of one visit in a list until they are saved under common details.
 * Uploads append to the list, and deletions take out the ids that are gone. Confirming sends the
 * ids of the whole list together with the details. The files themselves are already stored by
 * then, so the last request only describes them.
 */
import type { Appointment, DocumentReference } from 'fhir/r4';
import { useRestorableState } from '@/base/navigation/useRestorableState';
import { getLocalizedText } from '@/base/texts/text';
import { errorToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { sendRequest } from '@/server/network/wrapper';
import { submitDocument } from '../data/documents';
import { PRESCRIPTION } from './documentTypes';
import { readDocument, type StoredFile } from '@/features/documents/shared/readDocument';
import { useResumableUpload } from '@/features/documents/shared/useResumableUpload';
import { useAppointmentDocuments } from './useAppointmentDocuments';
import { useDiscard } from './useDiscard';

export interface Details {
  title: string;
  type: string;
  /** Of a prescription alone. */
  date?: Date;
}

/** What is still to be said before the documents can be saved. */
export const lackingIn = ({ title, type, date }: Details) => ({
  title: !title.trim(),
  docType: !type,
  date: type === PRESCRIPTION && !date,
});

/** The date is read in several time zones. At noon it is the same day in all of them. */
const atNoon = (date: Date) =>
  new Date(date.getFullYear(), date.getMonth(), date.getDate(), 12).toISOString();

/**
 * The details travel as `url`/`valueString` pairs in the identifier's extension, and the entries
 * carry nothing but ids. `whose` is spread last, so its values would win over a title or type
 * under the same key.
 */
function toBundle(files: StoredFile[], { title, type, date }: Details, whose: Record<string, string>) {
  const told: Record<string, string> = { documentTitle: title.trim(), documentType: type, ...whose };
  // A date can remain in the details after the type has changed from a prescription to another
  // one. It is left out then.
  if (type === PRESCRIPTION && date) told.dateOfPrescription = atNoon(date);
  const extension = Object.entries(told).map(([url, valueString]) => ({ url, valueString }));
  return {
    resourceType: 'Bundle' as const,
    type: 'collection' as const,
    identifier: { value: 'PatientV2', extension },
    entry: files.map(({ id }) => ({
      resource: { resourceType: 'DocumentReference', id } as DocumentReference,
    })),
  };
}

/** Uploaded files that get one title together, or go again. */
export function useBatch(appointment: Appointment, documents: DocumentReference[]) {
  const { appointmentId, patientId, upload, remove } = useAppointmentDocuments(appointment, 'waitingRoom');
  const [files, setFiles] = useRestorableState('files', () => documents.map(readDocument));
  // Filters the current list, not the one of the last render, so that files added while a deletion
  // was running are kept.
  const drop = (ids: string[]) => setFiles(now => now.filter(({ id }) => !ids.includes(id)));

  const confirm = useMutation(async (details: Details) => {
    try {
      await sendRequest(submitDocument, { params: toBundle(files, details, { patientId, appointmentId }) });
      return true;
    } catch (error) {
      // After a failure the list is untouched, so the same files can be confirmed again.
      errorToast(error, getLocalizedText('DocumentUpload.details'));
      return false;
    }
  });

  const discard = useDiscard(appointmentId, files, drop);

  const add = useResumableUpload(async picked => {
    const stored = await upload(picked);
    // No result from the upload leaves the list as it is.
    if (stored) setFiles(now => [...now, ...stored.map(readDocument)]);
  });

  return {
    files,
    confirm: confirm.mutate,
    discard,
    add,
    async remove(id: string) {
      // The file leaves the list only once its deletion has succeeded.
      if (await remove(id)) drop([id]);
    },
  };
}
