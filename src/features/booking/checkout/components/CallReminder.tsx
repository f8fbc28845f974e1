import type { Appointment } from 'fhir/r4';
import { useVisitWithPayment } from '@/features/appointments/shared/addPaymentToVisit';
import { PaymentReminder } from '@/features/appointments/shared/PaymentReminder';
import { readAppointment } from '@/features/appointments/shared/readAppointment';

/** Shows until when a booked call can be paid, or how much of the call is left. */
export const CallReminder = ({ call }: { call: Appointment }) => (
  <PaymentReminder visit={useVisitWithPayment(readAppointment(call))} />
);
