import type { Appointment } from 'fhir/r4';
import { toExtension } from '@/base/helpers/fhir';

/** Why the application calls off a visit that can't stand unpaid. Its patient has cancelled nothing. */
export const PAYMENT_REFUSED = 'Payment Failure';

interface Wish {
  reason: string;
  /** What was paid for it is asked back. */
  isRefund?: boolean;
}

/** Calls an appointment off. */
export const cancelRecord = ({ id, extension = [] }: Appointment, { reason, isRefund }: Wish) => ({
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
