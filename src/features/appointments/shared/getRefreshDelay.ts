import { APPOINTMENT_STATUS } from '@/base/constants/appointments';
import type { AppointmentView } from './readAppointment';

const MINUTE = 60_000;
const HOUR = 60 * MINUTE;
/** The waiting room may open this long before a visit, and the doctor may write this long after it. */
const [BEFORE, AFTER] = [HOUR, 2 * HOUR];
/** Timers can't run for more than a few weeks. */
const MAX_DELAY = 24 * HOUR;

type Visit = Pick<AppointmentView, 'isPast' | 'start' | 'end' | 'status'>;

/** States that a hospital or a bank changes within minutes. */
const temporaryStates: string[] = [
  APPOINTMENT_STATUS.FEE_UNDER_PROCESS,
  APPOINTMENT_STATUS.PAYMENT_PROCESSING,
];

/** After how many milliseconds the server may have news about a visit. Undefined if nothing will change. */
export function getRefreshDelay({ isPast, start, end, status }: Visit, isPrescribed: boolean, now: number) {
  if (isPast) {
    const isPrescriptionExpected =
      !isPrescribed && status !== APPOINTMENT_STATUS.CANCELLED && now - Date.parse(end) < AFTER;
    return isPrescriptionExpected ? MINUTE / 2 : undefined;
  }
  if (temporaryStates.includes(status)) return MINUTE / 2;
  const msUntilOpening = Date.parse(start) - BEFORE - now;
  return Number.isNaN(msUntilOpening) ? undefined : Math.min(Math.max(msUntilOpening, MINUTE / 2), MAX_DELAY);
}
