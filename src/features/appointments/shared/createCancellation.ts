import type { Appointment } from 'fhir/r4';
import { toExtension } from '@/base/helpers/fhir';

/** The reason if the app cancels a visit because its payment was refused. The patient has cancelled nothing. */
export const PAYMENT_REFUSED = 'Payment Failure';

interface Cancellation {
  reason: string;
  /** Asks for a refund of what was paid. */
  isRefund?: boolean;
}

/** The record that cancels an appointment. */
export const createCancellation = (
  { id, extension = [] }: Appointment,
  { reason, isRefund }: Cancellation,
) => ({
  id,
  resourceType: 'Appointment' as const,
  status: 'cancelled' as const,
  cancelationReason: { text: reason },
  extension: [
    ...extension.filter(({ url }) => url === 'hisSystem'),
    isRefund
      ? toExtension('initiateRefund', 'true')
      : toExtension('cancelAppointmentType', 'CancelAppointment'),
  ],
});
