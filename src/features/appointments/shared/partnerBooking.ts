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

/** The state of a booking at a partner, with the same texts as other appointments. */
export function partnerStatus(partnerState = '') {
  const stateName = partnerState.toLowerCase().replaceAll('_', ' ');
  const [status, text] = states[stateName as keyof typeof states] ?? [partnerState, undefined];
  return { status, displayStatus: text && getLocalizedText(text) };
}

/** Partners send the local time of the place, which is shown without conversion. */
export const formatPartnerTime = (time?: string) =>
  time ? formatDate(dayjs.utc(`2000-01-01T${time}`), TIME_FORMAT) : '';
