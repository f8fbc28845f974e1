const HOUR_MS = 3_600_000;
const MINUTE_MS = 60_000;
const DAY_MS = 24 * HOUR_MS;

/** The milliseconds from midnight to a time like "HH:mm"; NaN if the time is missing or invalid. */
export function timeToMilliseconds(time?: string | null) {
  const [hours, minutes] = String(time ?? '').split(':');
  return parseInt(hours!, 10) * HOUR_MS + parseInt(minutes!, 10) * MINUTE_MS;
}

/** The milliseconds from midnight to the current minute, in the device's time zone. */
export function getCurrentTime() {
  const now = new Date();
  return now.getHours() * HOUR_MS + now.getMinutes() * MINUTE_MS;
}

/** Start and end are part of the range. With NaN as start or end, the range is empty. */
export function isWithinRange(time: number, start: number, end: number) {
  if (start <= end) return start <= time && time <= end;
  return end < start && ((0 <= time && time <= end) || (start <= time && time < DAY_MS));
}

/** Whether the current time is between two times like "HH:mm". False if one of them is missing. */
export const isTimeBetween = (start?: string | null, end?: string | null) =>
  isWithinRange(getCurrentTime(), timeToMilliseconds(start), timeToMilliseconds(end));
