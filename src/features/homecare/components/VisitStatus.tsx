import { APPOINTMENT_STATUS } from '@/base/constants/appointments';
import { useText, type TextKey } from '@/base/texts/text';
import { BookingStatusLabel } from '@/features/appointments/shared/BookingStatusLabel';

/** For each status of a visit on the server: the state of appointments that has the same colour, and the text. */
const states: Record<string, [string, TextKey] | undefined> = {
  BOOKED: [APPOINTMENT_STATUS.CONFIRMED, 'OrderConfirmation.confirmed'],
  STARTED: [APPOINTMENT_STATUS.PENDING, 'CareVisit.underway'],
  COMPLETED: [APPOINTMENT_STATUS.COMPLETED, 'CareVisit.over'],
  CANCELLED: [APPOINTMENT_STATUS.CANCELLED, 'CareVisit.cancelled'],
};

/** The key of the text for a status. */
export const visitStatusText = (status = '') => states[status.toUpperCase()]?.[1];

/** The status of a visit at home, in the colours of all appointments. */
export function VisitStatus({ status = '' }: { status?: string }) {
  const t = useText();
  const [state, text] = states[status.toUpperCase()] ?? [];
  return text && <BookingStatusLabel status={state!} text={t(text)} />;
}
