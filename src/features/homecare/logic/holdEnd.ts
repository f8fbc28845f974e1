import { onThisPhone } from '@/server/network/clock';
import type { HomecareBooking } from '../data/bookingRecord';

/** For so long chosen times are kept. */
export const HOLD_MS = 15 * 60_000;

/** When the times of a booking that isn't paid yet are free again, by this phone's clock. */
export function holdEnd({ bookingDateTime }: Pick<HomecareBooking, 'bookingDateTime'>) {
  const start = Date.parse(bookingDateTime ?? '');
  return Number.isNaN(start) ? undefined : onThisPhone(start + HOLD_MS);
}
