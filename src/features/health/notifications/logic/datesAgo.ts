import { APPOINTMENT_STATUS } from '@/base/constants/appointments';
import { dayjs } from '@/base/helpers/datesLibrary';

const { MISSED, NOSHOW, CANCELLED, ARRIVED } = APPOINTMENT_STATUS;
const withoutAge = [MISSED, NOSHOW, CANCELLED, ARRIVED].map(status => status.toLowerCase());

const ago = (count: number, unit: string) => `${count} ${unit}${count === 1 ? '' : 's'} ago`;

/**
 * How long ago something was, or that it is tomorrow, in English in both languages. Null for later days, false for
 * an appointment that didn't take place.
 */
export function getDateDifference(dateTime?: string | null, status?: string | null) {
  if (!dateTime) return undefined;
  if (withoutAge.includes(status?.toLowerCase() ?? '')) return false;
  const day = dayjs(dateTime.split('T')[0]).startOf('day');
  if (!day.isValid()) return undefined;
  const today = dayjs().startOf('day');
  const days = today.diff(day, 'day');
  if (days < -1) return null;
  if (days === -1) return 'Tomorrow';
  if (days === 0) return 'Today';
  if (days === 1) return 'Yesterday';
  if (days < 7) return ago(days, 'day');
  if (days < 35) return ago(Math.floor(days / 7), 'week');
  const months = today.diff(day, 'month');
  return months < 12 ? ago(months, 'month') : ago(today.diff(day, 'year'), 'year');
}
