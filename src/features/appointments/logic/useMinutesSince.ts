import { usePeriodicValue } from '@/base/navigation/usePeriodicValue';

const MINUTE = 60_000;

/** Rounds up to whole minutes. */
export const minutesSince = (time: string, now = Date.now()) =>
  Math.max(0, Math.ceil(Math.trunc((now - Date.parse(time)) / 1000) / 60));

/** How many minutes have passed since a time. Updated while the screen is visible. */
export const useMinutesSince = (time: string) => minutesSince(time, usePeriodicValue(Date.now, MINUTE));
