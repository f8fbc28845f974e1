import { usePeriodicValue } from '@/base/navigation/usePeriodicValue';
import { getLocalizedText } from '@/base/texts/text';
import { serverNow } from '@/server/network/clock';

const [SECOND, MINUTE, HOUR, DAY] = [1000, 60_000, 3_600_000, 86_400_000];

/**
 * The shop's format is "2026-12-27 23:59:59", in the device's time zone. Some devices can't parse it with the space.
 */
const parseEnd = (end = '') => Date.parse(end.replace(' ', 'T'));

/** The time left: "2 days", or "29h : 07m : 09s" during the last two days. Undefined without an end, or after it. */
export function calculateTimeLeft(end: string | undefined, now: number): string | undefined {
  const left = parseEnd(end) - now;
  if (!(left >= SECOND)) return undefined;
  if (left >= 2 * DAY) return getLocalizedText('ProductPage.days', { count: Math.floor(left / DAY) });
  const [hours, minutes, seconds] = [left / HOUR, (left / MINUTE) % 60, (left / SECOND) % 60].map(part =>
    String(Math.floor(part)).padStart(2, '0'),
  );
  return getLocalizedText('ProductPage.timeLeft', { hours, minutes, seconds });
}

/** The time left until the end of an offer, updated every second. */
export const useTimeLeft = (end?: string) => calculateTimeLeft(end, usePeriodicValue(serverNow, SECOND));
