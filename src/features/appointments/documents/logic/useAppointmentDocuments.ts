/*
 * Ties the shared upload hook to one appointment: it supplies the requests that send and delete
 * files, and reports how an upload went together with the screen it came from. The ids are
 * returned too, because callers put them into their own requests.
 */
import type { Appointment } from 'fhir/r4';
import { reportDocumentUpload, type UploadScreen } from '@/base/analytics/events/documentUpload';
import { getUploadDocParmas } from '@/features/documents/shared/uploadPayload';
import { useUpload } from '@/features/documents/shared/useUpload';
import { sendRequest } from '@/server/network/sendRequest';
import { readAppointment } from '../../shared/readAppointment';
import { deleteDocument, uploadMultipleDocument } from '../data/documents';

/** Uploads files for an appointment, and deletes them. */
export function useAppointmentDocuments(appointment: Appointment, screen: UploadScreen) {
  const { id: appointmentId, patient } = readAppointment(appointment);
  const { upload, remove } = useUpload({
    async send(files) {
      const params = await getUploadDocParmas(files, appointmentId, patient.id);
      // Without parameters there is nothing to send, so the result is an empty list and no request
      // is made.
      return params.length ? sendRequest(uploadMultipleDocument, { params }) : [];
    },
    remove: documentId => sendRequest(deleteDocument, { params: { appointmentId, documentId } }),
    report: hasFailed => reportDocumentUpload(appointment, screen, hasFailed),
  });
  return { appointmentId, patientId: patient.id, upload, remove };
}
