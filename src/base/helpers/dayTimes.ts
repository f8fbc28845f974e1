const HOUR_MS = 3_600_000;
const MINUTE_MS = 60_000;
const DAY_MS = 24 * HOUR_MS;

/** "HH:mm" since midnight; not a number when it is missing or unreadable. */
export function timeToMilliseconds(time?: string | null) {
  const [hours, minutes] = String(time ?? '').split(':');
  return parseInt(hours!, 10) * HOUR_MS + parseInt(minutes!, 10) * MINUTE_MS;
}

/** The device's time of day, whole minutes. */
export function getCurrentTime() {
  const now = new Date();
  return now.getHours() * HOUR_MS + now.getMinutes() * MINUTE_MS;
}

/** Both ends count. One that is not a number holds no time at all. */
export function isWithinRange(time: number, start: number, end: number) {
  if (start <= end) return start <= time && time <= end;
  return end < start && ((0 <= time && time <= end) || (start <= time && time < DAY_MS));
}

/** Whether it is now between two times of day, "HH:mm" each. Never when one is missing. */
export const isTimeBetween = (start?: string | null, end?: string | null) =>
  isWithinRange(getCurrentTime(), timeToMilliseconds(start), timeToMilliseconds(end));
