import type { ContentItem } from './components';

/** Whether a banner's offer has ended. An offer without a valid end never ends. */
export const hasEnded = ({ showTimer, endLaunchDateTime }: ContentItem, now: number) =>
  Boolean(showTimer) && now >= Date.parse(endLaunchDateTime ?? '');

const MS_PER_UNIT = { days: 86_400_000, hours: 3_600_000, minutes: 60_000, seconds: 1000 };
type TimeUnit = keyof typeof MS_PER_UNIT;
const units = Object.keys(MS_PER_UNIT) as TimeUnit[];

/**
 * Returns the time until an offer starts or, after its start, the time until it ends. Returns undefined if the offer has
 * ended or one of these dates isn't valid.
 */
export function timeLeft(start: string | undefined, end: string | undefined, now: number) {
  const hasStarted = now >= Date.parse(start ?? '');
  let remainingMs = Date.parse((hasStarted ? end : start) ?? '') - now;
  if (!(remainingMs > 0)) return undefined;
  const parts = units.map(unit => {
    const count = Math.floor(remainingMs / MS_PER_UNIT[unit]);
    remainingMs %= MS_PER_UNIT[unit];
    return { unit, count };
  });
  return { hasStarted, parts };
}
