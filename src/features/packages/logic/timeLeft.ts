const MINUTE = 60_000;
const HOUR = 60 * MINUTE;
const DAY = 24 * HOUR;

/** How long before its end an offer is marked. */
const SOON = 7 * DAY;

/**
 * The time that is left of an offer that ends within a week, else undefined. The service writes the local time and
 * marks it as UTC, so the mark is ignored.
 */
export function timeLeft(end: string | undefined, now: number) {
  const moment = new Date(end || NaN);
  const left = moment.getTime() + moment.getTimezoneOffset() * MINUTE - now;
  if (!(left >= 0 && left < SOON)) return undefined;
  return {
    days: Math.floor(left / DAY),
    hours: Math.floor((left % DAY) / HOUR),
    minutes: Math.floor((left % HOUR) / MINUTE),
  };
}
