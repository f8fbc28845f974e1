import { usePeriodicValue } from '@/base/navigation/usePeriodicValue';

const MINUTE = 60_000;

/** A minute that has begun counts as a whole one. */
export const minutesSince = (time: string, now = Date.now()) =>
  Math.max(0, Math.ceil(Math.trunc((now - Date.parse(time)) / 1000) / 60));

/** How many minutes ago something was, as long as somebody looks. */
export const useMinutesSince = (time: string) => minutesSince(time, usePeriodicValue(Date.now, MINUTE));
