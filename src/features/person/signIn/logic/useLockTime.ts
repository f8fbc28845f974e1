import { useTimer } from '@/components/codeEntry/useTimer';

/** What a wait counts as that nobody has told, or told in a way that can't be read. */
const USUAL_SECONDS = 180;

/** How long the login service wants somebody to wait: "2:30" is 150 seconds, "3" are minutes, nothing is no time. */
export function getSecondsFromTime(lockTime?: string | null) {
  if (!lockTime) return 0;
  const [, minutes, seconds = 0] = /^\s*(\d+)(?::(\d+))?\s*$/.exec(lockTime) ?? [];
  return minutes === undefined ? USUAL_SECONDS : 60 * Number(minutes) + Number(seconds);
}

/** Counts down a wait that has begun as the screen opens. `restart` begins the next one. */
export function useLockTime(lockTime?: string) {
  const { seconds, restartTimer } = useTimer(lockTime ? getSecondsFromTime(lockTime) : USUAL_SECONDS);
  return { seconds, restart: (next?: string) => restartTimer(getSecondsFromTime(next)) };
}
