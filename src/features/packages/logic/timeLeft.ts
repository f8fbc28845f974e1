const MINUTE = 60_000;
const HOUR = 60 * MINUTE;
const DAY = 24 * HOUR;

/** From when on an offer is said to end. */
const SOON = 7 * DAY;

/**
 * What is left of an offer that ends within a week, else nothing. Its end is written as the clocks of the market show
 * it, whatever offset stands behind it, and so is read by the clock of the phone.
 */
export function timeLeft(end: string | undefined, now: Date) {
  const moment = new Date(end || NaN);
  const left = moment.getTime() + moment.getTimezoneOffset() * MINUTE - now.getTime();
  if (!(left >= 0 && left < SOON)) return undefined;
  return {
    days: Math.floor(left / DAY),
    hours: Math.floor((left % DAY) / HOUR),
    minutes: Math.floor((left % HOUR) / MINUTE),
  };
}
