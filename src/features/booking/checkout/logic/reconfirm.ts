import type { Appointment } from 'fhir/r4';
import { toExtension } from '@/base/helpers/fhir';
import { getAppointmentDetails, rebookAndRefundAppointment } from '@/features/appointments/data/appointments';
import type { ConfirmationStatus } from '@/features/payment/shared/purchaseAdapter';
import { isTransientError, type ApiError } from '@/server/network/send';
import { sendRequest } from '@/server/network/wrapper';
import { bookingFailure } from '../../shared/bookingFailure';
import { bookingFacts, isVisitCancelled, keptOf, participantsOf } from './record';

/** After this time the payment is checked without waiting for the hospital. */
const HOSPITAL_MS = 20_000;

/** Finds out whether the patient has cancelled the appointment. If not, `otherwise` says what the refusal means. */
const whyRefused = ({ id }: Appointment, otherwise: ConfirmationStatus): Promise<ConfirmationStatus> =>
  sendRequest(getAppointmentDetails, { params: id!, showLoader: false, timeoutMs: HOSPITAL_MS }).then(
    found => (isVisitCancelled(found) ? 'cancelled' : otherwise),
    () => 'unconfirmed',
  );

const facts = [...bookingFacts, 'hisSystem', 'appointmentCategory'];

/** As the server has it now: it can have been moved while the bank was looking at its payment. */
async function readAnew(appointment: Appointment): Promise<Appointment> {
  const now = await sendRequest(getAppointmentDetails, {
    params: appointment.id!,
    showLoader: false,
    timeoutMs: HOSPITAL_MS,
  });
  const extension = facts.flatMap(fact => {
    const found = keptOf(now, [fact]);
    return found.length ? found : keptOf(appointment, [fact]);
  });
  // A time that it has no more isn't the former one.
  const { start, end, slot } = now;
  return { ...appointment, ...now, start, end, slot, extension };
}

/**
 * Books an appointment once more after its payment. After a refusal that names neither a lost time nor a cancellation,
 * the state of the payment decides.
 */
export async function reconfirm(paid: Appointment): Promise<ConfirmationStatus> {
  const appointment = await readAnew(paid).catch((error: ApiError) =>
    isTransientError(error) ? undefined : paid,
  );
  if (!appointment) return 'unconfirmed';
  const params = {
    ...appointment,
    status: 'booked' as const,
    participant: participantsOf(appointment),
    extension: [
      ...keptOf(appointment, facts),
      toExtension('checkAndUpdateAppointment', 'true'),
      toExtension('appointmentCategory', 'regularBooking'),
      toExtension('visitParticulars', 'Teleconsultation'),
    ],
  };
  try {
    await sendRequest(rebookAndRefundAppointment, { params, timeoutMs: HOSPITAL_MS });
    return 'stands';
  } catch (error) {
    if (isTransientError(error as ApiError)) return 'unconfirmed';
    return whyRefused(appointment, bookingFailure(error)?.kind === 'slot' ? 'gone' : 'stands');
  }
}
