import { TIME_FORMAT } from '@/base/constants/app';
import { APPOINTMENT_STATUS } from '@/base/constants/appointments';
import { dayjs, formatDate } from '@/base/helpers/datesLibrary';
import { getLocalizedText } from '@/base/texts/text';

const states = {
  booked: [APPOINTMENT_STATUS.CONFIRMED, 'VisitStatus.booked'],
  confirmed: [APPOINTMENT_STATUS.CONFIRMED, 'VisitStatus.booked'],
  completed: [APPOINTMENT_STATUS.COMPLETED, 'VisitStatus.completed'],
  cancelled: [APPOINTMENT_STATUS.CANCELLED, 'VisitStatus.cancelled'],
  'pending payment': [APPOINTMENT_STATUS.PENDING_PAYMENT, 'VisitStatus.unpaid'],
  'payment pending': [APPOINTMENT_STATUS.PENDING_PAYMENT, 'VisitStatus.unpaid'],
  reserved: [APPOINTMENT_STATUS.PENDING_PAYMENT, 'VisitStatus.unpaid'],
} as const;

/** How it stands with what is booked at a partner's, in the words that all appointments have for it. */
export function partnerStatus(written = '') {
  const [status, text] = states[written.toLowerCase() as keyof typeof states] ?? [written, undefined];
  return { status, displayStatus: text && getLocalizedText(text) };
}

/** A partner's times are those of the place. They are shown as they are written. */
export const partnerTime = (written?: string) =>
  written ? formatDate(dayjs.utc(`2000-01-01T${written}`), TIME_FORMAT) : '';
