import type { Appointment } from 'fhir/r4';
import { toExtension } from '@/base/helpers/fhir';
import { getAppointmentDetails, rebookAndRefundAppointment } from '@/features/appointments/data/appointments';
import type { Standing } from '@/features/payment/shared/purchase';
import { saysNothing, type ApiError } from '@/server/network/send';
import { ask } from '@/server/network/wrapper';
import { bookingFailure } from '../../shared/bookingFailure';
import { bookingFacts, isCancelled, keptOf, participantsOf } from './record';

/** After this time the payment is checked without waiting for the hospital. */
const PATIENCE_MS = 20_000;

/** Finds out why an appointment no longer exists: the patient has cancelled it, or somebody else has its time. */
const whyGone = ({ id }: Appointment): Promise<Standing> =>
  ask(getAppointmentDetails, { params: id!, showLoader: false, patience: PATIENCE_MS }).then(
    found => (isCancelled(found) ? 'cancelled' : 'gone'),
    () => 'unconfirmed',
  );

/**
 * Tells the hospital that an appointment has been paid. It only counts as lost if the hospital says that its time is
 * taken.
 */
export async function reconfirm(appointment: Appointment): Promise<Standing> {
  const params = {
    ...appointment,
    status: 'booked' as const,
    participant: participantsOf(appointment),
    extension: [
      ...keptOf(appointment, [...bookingFacts, 'hisSystem', 'appointmentCategory']),
      toExtension('checkAndUpdateAppointment', 'true'),
      toExtension('appointmentCategory', 'regularBooking'),
      toExtension('visitParticulars', 'Teleconsultation'),
    ],
  };
  try {
    await ask(rebookAndRefundAppointment, { params, patience: PATIENCE_MS });
    return 'stands';
  } catch (error) {
    if (bookingFailure(error)?.kind === 'slot') return whyGone(appointment);
    return saysNothing(error as ApiError) ? 'unconfirmed' : 'stands';
  }
}
