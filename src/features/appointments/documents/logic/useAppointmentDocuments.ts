import type { Appointment, DocumentReference } from 'fhir/r4';
import { getLocalizedText } from '@/base/texts/text';
import type { PickedFile } from '@/components/picking/files';
import { errorMessageToast, failureToast, successToast } from '@/server/network/toasts';
import { useAct } from '@/server/network/useAct';
import { ask } from '@/server/network/wrapper';
import { readAppointment } from '../../shared/readAppointment';
import { deleteDocument, uploadMultipleDocument } from '../data/documents';
import { reportUpload, type AddingScreen } from './reportUpload';
import { getUploadDocParmas } from '@/features/documents/shared/uploadPayload';
import { getUploadSuccessMsg } from '@/features/documents/shared/uploadResult';

export interface Picked {
  files: PickedFile[];
  /** Others were left out for their size. */
  someTooLarge?: boolean;
}

/** Adds files to an appointment and takes them away again, and says what came of it. */
export function useAppointmentDocuments(appointment: Appointment, screen: AddingScreen) {
  const { id: appointmentId, patient } = readAppointment(appointment);

  /** Gives what is stored now: nothing when all has failed. */
  const upload = useAct(async ({ files, someTooLarge }: Picked): Promise<DocumentReference[]> => {
    const payloads = await getUploadDocParmas(files, appointmentId, patient.id);
    if (!payloads.length) {
      errorMessageToast(getLocalizedText('Button.alertMsg'));
      return [];
    }
    try {
      const stored = await ask(uploadMultipleDocument, { params: payloads });
      const missing = { someTooLarge, someLost: stored.length < files.length };
      const tell = missing.someTooLarge || missing.someLost ? errorMessageToast : successToast;
      tell(getUploadSuccessMsg(stored, missing));
      reportUpload(appointment, screen);
      return stored;
    } catch (error) {
      failureToast(error);
      reportUpload(appointment, screen, true);
      return [];
    }
  });

  /** Whether it is gone. */
  const remove = useAct(async (documentId: string) => {
    try {
      await ask(deleteDocument, { params: { appointmentId, documentId } });
      successToast(getLocalizedText('DocumentUpload.documentDeleted'));
      return true;
    } catch (error) {
      failureToast(error);
      return false;
    }
  });

  return { appointmentId, patientId: patient.id, upload: upload.run, remove: remove.run };
}
