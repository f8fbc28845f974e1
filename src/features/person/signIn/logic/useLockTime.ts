import { useTimer } from '@/components/codeEntry/useTimer';

/** Used when the waiting time is missing or can't be read. */
const DEFAULT_SECONDS = 180;

/** Reads the login service's waiting time: "2:30" is 150 seconds, "3" is minutes, and nothing is 0. */
export function getSecondsFromTime(lockTime?: string | null) {
  if (!lockTime) return 0;
  const [, minutes, seconds = 0] = /^\s*(\d+)(?::(\d+))?\s*$/.exec(lockTime) ?? [];
  return minutes === undefined ? DEFAULT_SECONDS : 60 * Number(minutes) + Number(seconds);
}

/** Counts down the waiting time, beginning when the screen opens. `restart` begins the next waiting time. */
export function useLockTime(lockTime?: string) {
  const { seconds, restartTimer } = useTimer(lockTime ? getSecondsFromTime(lockTime) : DEFAULT_SECONDS);
  return { seconds, restart: (next?: string) => restartTimer(getSecondsFromTime(next)) };
}
