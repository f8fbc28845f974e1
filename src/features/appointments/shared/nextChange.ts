import { APPOINTMENT_STATUS } from '@/base/constants/appointments';
import type { AppointmentView } from './readAppointment';

const MINUTE = 60_000;
const HOUR = 60 * MINUTE;
/** So long before a visit its waiting room may open, and so long after it the doctor may write. */
const [BEFORE, AFTER] = [HOUR, 2 * HOUR];
/** Timers can't run for more than some weeks. */
const LONGEST = 24 * HOUR;

type Visit = Pick<AppointmentView, 'isPast' | 'start' | 'end' | 'status'>;

/** States that a hospital or a bank settles within minutes. */
const passing: string[] = [APPOINTMENT_STATUS.FEE_UNDER_PROCESS, APPOINTMENT_STATUS.PAYMENT_PROCESSING];

/** After how many milliseconds the server may say something new about a visit. Undefined when nothing will change. */
export function nextChange({ isPast, start, end, status }: Visit, isWritten: boolean, now: number) {
  if (isPast) {
    const mayFollow = !isWritten && status !== APPOINTMENT_STATUS.CANCELLED && now - Date.parse(end) < AFTER;
    return mayFollow ? MINUTE / 2 : undefined;
  }
  if (passing.includes(status)) return MINUTE / 2;
  const untilThen = Date.parse(start) - BEFORE - now;
  return Number.isNaN(untilThen) ? undefined : Math.min(Math.max(untilThen, MINUTE / 2), LONGEST);
}
