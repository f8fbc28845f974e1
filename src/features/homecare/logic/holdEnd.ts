import type { HomecareBooking } from '../data/bookingRecord';

/** For so long chosen times are kept. */
export const HOLD_MS = 15 * 60_000;

/** When the times of a booking that isn't paid yet are free again. Its moment is written with an offset. */
export function holdEnd({ bookingDateTime }: Pick<HomecareBooking, 'bookingDateTime'>) {
  const start = Date.parse(bookingDateTime ?? '');
  return Number.isNaN(start) ? undefined : start + HOLD_MS;
}
