import type { Appointment } from 'fhir/r4';
import { rebookAndRefundAppointment } from '@/features/appointments/data/appointments';
import { ask } from '@/server/network/wrapper';
import { bookingFailure } from '../../../shared/bookingFailure';
import { bookingFacts, ext, keptOf, participantsOf } from '../record';

/** Without an answer by then the payment is looked at all the same. */
const PATIENCE_MS = 20_000;

/**
 * Books an appointment once more after its payment. Says whether its time is still held; of any other fault the state of
 * the payment decides.
 */
export async function reconfirm(appointment: Appointment): Promise<{ isSlotLost: boolean }> {
  const params = {
    ...appointment,
    status: 'booked' as const,
    participant: participantsOf(appointment),
    extension: [
      ...keptOf(appointment, [...bookingFacts, 'hisSystem', 'appointmentCategory']),
      ext.text('checkAndUpdateAppointment', 'true'),
      ext.text('appointmentCategory', 'regularBooking'),
      ext.text('visitParticulars', 'Teleconsultation'),
    ],
  };
  try {
    await ask(rebookAndRefundAppointment, { params, patience: PATIENCE_MS });
    return { isSlotLost: false };
  } catch (error) {
    return { isSlotLost: bookingFailure(error)?.kind === 'slot' };
  }
}
