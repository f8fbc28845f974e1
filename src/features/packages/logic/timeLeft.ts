const MINUTE = 60_000;
const HOUR = 60 * MINUTE;
const DAY = 24 * HOUR;

/** Offers that end later have no badge. */
const MAX_TIME_LEFT = 7 * DAY;

/**
 * The time left until an offer ends, if that is within a week, else undefined. The service writes the local time and
 * marks it as UTC, so this function ignores the mark.
 */
export function timeLeft(end: string | undefined, now: number) {
  const endDate = new Date(end || NaN);
  const left = endDate.getTime() + endDate.getTimezoneOffset() * MINUTE - now;
  if (!(left >= 0 && left < MAX_TIME_LEFT)) return undefined;
  return {
    days: Math.floor(left / DAY),
    hours: Math.floor((left % DAY) / HOUR),
    minutes: Math.floor((left % HOUR) / MINUTE),
  };
}
