import { usePeriodicValue } from '@/base/navigation/usePeriodicValue';
import { getLocalizedText } from '@/base/texts/text';
import { serverNow } from '@/server/network/clock';

const [SECOND, MINUTE, HOUR, DAY] = [1000, 60_000, 3_600_000, 86_400_000];

/** The shop writes "2026-12-27 23:59:59" and means the clock of the phone. Not every phone reads it with the blank. */
const momentOf = (end = '') => Date.parse(end.replace(' ', 'T'));

/** The time left: "2 days", or "29h : 07m : 09s" in the last two. Undefined after the end, or without one. */
export function calculateTimeLeft(end: string | undefined, now: number): string | undefined {
  const left = momentOf(end) - now;
  if (!(left >= SECOND)) return undefined;
  if (left >= 2 * DAY) return getLocalizedText('ProductPage.days', { count: Math.floor(left / DAY) });
  const [hours, minutes, seconds] = [left / HOUR, (left / MINUTE) % 60, (left / SECOND) % 60].map(part =>
    String(Math.floor(part)).padStart(2, '0'),
  );
  return getLocalizedText('ProductPage.timeLeft', { hours, minutes, seconds });
}

/** How long something still lasts, told anew each second while one looks. */
export const useTimeLeft = (end?: string) => calculateTimeLeft(end, usePeriodicValue(serverNow, SECOND));
