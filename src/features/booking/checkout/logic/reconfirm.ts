import type { Appointment } from 'fhir/r4';
import { toExtension } from '@/base/helpers/fhir';
import { getAppointmentDetails, rebookAndRefundAppointment } from '@/features/appointments/data/appointments';
import type { ConfirmationStatus } from '@/features/payment/shared/purchaseAdapter';
import { isTransientError, type ApiError } from '@/server/network/send';
import { sendRequest } from '@/server/network/sendRequest';
import { bookingFailure } from '../../shared/bookingFailure';
import { keptExtensionUrls, isVisitCancelled, pickExtensions, participantsOf } from './visitRecord';

/** After this time the payment is checked without waiting any longer for the hospital. */
const HOSPITAL_MS = 20_000;

/** Finds out whether the patient has cancelled the appointment. If not, returns `otherwise`. */
const getRefusalStatus = ({ id }: Appointment, otherwise: ConfirmationStatus): Promise<ConfirmationStatus> =>
  sendRequest(getAppointmentDetails, { params: id!, showLoader: false, timeoutMs: HOSPITAL_MS }).then(
    current => (isVisitCancelled(current) ? 'cancelled' : otherwise),
    () => 'unconfirmed',
  );

const copiedUrls = [...keptExtensionUrls, 'hisSystem', 'appointmentCategory'];

/** Reads the appointment again: it can have been moved while the bank was checking the payment. */
async function refetchAppointment(appointment: Appointment): Promise<Appointment> {
  const current = await sendRequest(getAppointmentDetails, {
    params: appointment.id!,
    showLoader: false,
    timeoutMs: HOSPITAL_MS,
  });
  const extension = copiedUrls.flatMap(url => {
    const extensions = pickExtensions(current, [url]);
    return extensions.length ? extensions : pickExtensions(appointment, [url]);
  });
  // If the appointment no longer has a time, don't fall back to the old one.
  const { start, end, slot } = current;
  return { ...appointment, ...current, start, end, slot, extension };
}

/**
 * Books an appointment once more after its payment. After a refusal that names neither a lost time nor a cancellation,
 * the state of the payment decides.
 */
export async function reconfirm(paid: Appointment): Promise<ConfirmationStatus> {
  const appointment = await refetchAppointment(paid).catch((error: ApiError) =>
    isTransientError(error) ? undefined : paid,
  );
  if (!appointment) return 'unconfirmed';
  const params = {
    ...appointment,
    status: 'booked' as const,
    participant: participantsOf(appointment),
    extension: [
      ...pickExtensions(appointment, copiedUrls),
      toExtension('checkAndUpdateAppointment', 'true'),
      toExtension('appointmentCategory', 'regularBooking'),
      toExtension('visitParticulars', 'Teleconsultation'),
    ],
  };
  try {
    await sendRequest(rebookAndRefundAppointment, { params, timeoutMs: HOSPITAL_MS });
    return 'exists';
  } catch (error) {
    if (isTransientError(error as ApiError)) return 'unconfirmed';
    return getRefusalStatus(appointment, bookingFailure(error)?.kind === 'slot' ? 'paidOrderGone' : 'exists');
  }
}
