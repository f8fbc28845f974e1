import { toDeviceTime } from '@/server/network/clock';
import type { HomecareBooking } from '../data/bookingRecord';

/** Chosen times are held for a quarter of an hour. */
export const HOLD_MS = 15 * 60_000;

/** When the times of an unpaid booking are released, by this phone's clock. */
export function holdEnd({ bookingDateTime }: Pick<HomecareBooking, 'bookingDateTime'>) {
  const start = Date.parse(bookingDateTime ?? '');
  return Number.isNaN(start) ? undefined : toDeviceTime(start + HOLD_MS);
}
