import type { ContentItem } from './components';

/** Whether a banner's offer has ended. If its end can't be read, it never does. */
export const hasEnded = ({ showTimer, endLaunchDateTime }: ContentItem, now: number) =>
  Boolean(showTimer) && now >= Date.parse(endLaunchDateTime ?? '');

const MS = { days: 86_400_000, hours: 3_600_000, minutes: 60_000, seconds: 1000 };
type TimeUnit = keyof typeof MS;
const units = Object.keys(MS) as TimeUnit[];

/**
 * The time until an offer starts and, from then on, until it ends. Undefined when it has ended or its times can't be
 * read.
 */
export function timeLeft(start: string | undefined, end: string | undefined, now: number) {
  const hasStarted = now >= Date.parse(start ?? '');
  let left = Date.parse((hasStarted ? end : start) ?? '') - now;
  if (!(left > 0)) return undefined;
  const parts = units.map(unit => {
    const count = Math.floor(left / MS[unit]);
    left %= MS[unit];
    return { unit, count };
  });
  return { hasStarted, parts };
}
