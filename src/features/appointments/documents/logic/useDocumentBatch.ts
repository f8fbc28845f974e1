/*
 * Holds the state behind a screen where several uploaded files share one title, type and date. The
 * list starts with the documents passed in, grows with each further upload and shrinks when
 * deletions succeed. Saving turns the list and the details into one bundle. The list isn't cleared
 * by saving, so the screen itself has to remember that its files are saved.
 */
import type { Appointment, DocumentReference } from 'fhir/r4';
import { useRestorableState } from '@/base/navigation/useRestorableState';
import { getLocalizedText } from '@/base/texts/text';
import { readDocument, type StoredFile } from '@/features/documents/shared/readDocument';
import { useResumableUpload } from '@/features/documents/shared/useResumableUpload';
import { sendRequest } from '@/server/network/sendRequest';
import { errorToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { submitDocument } from '../data/documents';
import { PRESCRIPTION } from './documentTypes';
import { useAppointmentDocuments } from './useAppointmentDocuments';
import { useDeleteFiles } from './useDeleteFiles';

export interface DocumentDetails {
  title: string;
  type: string;
  /** Only prescriptions have a date. */
  date?: Date;
}

/** The fields that are missing before the documents can be saved. */
export const getMissingFields = ({ title, type, date }: DocumentDetails) => ({
  title: !title.trim(),
  docType: !type,
  date: type === PRESCRIPTION && !date,
});

/** The date is read in several time zones. Noon belongs to the same day in all of them. */
const atNoon = (date: Date) =>
  new Date(date.getFullYear(), date.getMonth(), date.getDate(), 12).toISOString();

/**
 * Builds the request from ids alone, since the files are uploaded already. The shared details
 * become extension pairs, such as `documentTitle` with the trimmed title: " Blood test " is sent
 * as "Blood test".
 */
function toBundle(files: StoredFile[], { title, type, date }: DocumentDetails, ids: Record<string, string>) {
  const values: Record<string, string> = { documentTitle: title.trim(), documentType: type, ...ids };
  // Only prescriptions send a date, even if one was chosen before the type changed. Noon on a
  // device two hours ahead of UTC is sent as 10:00 UTC of the same day.
  if (type === PRESCRIPTION && date) values.dateOfPrescription = atNoon(date);
  const extension = Object.entries(values).map(([url, valueString]) => ({ url, valueString }));
  return {
    resourceType: 'Bundle' as const,
    type: 'collection' as const,
    identifier: { value: 'PatientV2', extension },
    entry: files.map(({ id }) => ({
      resource: { resourceType: 'DocumentReference', id } as DocumentReference,
    })),
  };
}

/** Manages uploaded files that are saved with a common title, or deleted again. */
export function useDocumentBatch(appointment: Appointment, documents: DocumentReference[]) {
  const { appointmentId, patientId, upload, remove } = useAppointmentDocuments(appointment, 'waitingRoom');
  // The documents only fill the initial list. Later changes live in the state.
  const [files, setFiles] = useRestorableState('files', () => documents.map(readDocument));
  const removeFromList = (ids: string[]) =>
    setFiles(current => current.filter(({ id }) => !ids.includes(id)));

  // Yields `true` or `false` instead of throwing, so that the screen can wait for the answer and
  // stay open after a failure, with its files and details intact.
  const confirm = useMutation(async (details: DocumentDetails) => {
    try {
      await sendRequest(submitDocument, { params: toBundle(files, details, { patientId, appointmentId }) });
      return true;
    } catch (error) {
      errorToast(error, getLocalizedText('DocumentUpload.details'));
      return false;
    }
  });

  const discard = useDeleteFiles(appointmentId, files, removeFromList);

  const add = useResumableUpload(async picked => {
    const uploaded = await upload(picked);
    // Appends to the current list, because files may have been removed while the upload was
    // running.
    if (uploaded) setFiles(current => [...current, ...uploaded.map(readDocument)]);
  });

  return {
    files,
    confirm: confirm.mutateAsync,
    discard,
    add,
    async remove(id: string) {
      // A failed deletion keeps the file visible, so it can still be saved or deleted.
      if (await remove(id)) removeFromList([id]);
    },
  };
}
