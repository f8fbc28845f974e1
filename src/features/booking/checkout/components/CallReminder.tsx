import type { Appointment } from 'fhir/r4';
import { PaymentReminder } from '@/features/appointments/shared/PaymentReminder';
import { readAppointment } from '@/features/appointments/shared/readAppointment';
import { useVisitWithPayment } from '@/features/appointments/shared/addPaymentToVisit';

/** Shows until when a booked call can be paid, or how much of the call is left. */
export const CallReminder = ({ call }: { call: Appointment }) => (
  <PaymentReminder visit={useVisitWithPayment(readAppointment(call))} />
);
