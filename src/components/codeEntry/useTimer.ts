import { useState } from 'react';
import { useSecondsUntil } from '@/base/helpers/countdown';

/** Anything but a positive number counts as 0. */
function startCountdown(count: number) {
  const seconds = Math.max(count || 0, 0);
  return { seconds, end: Date.now() + seconds * 1000 };
}

/**
 * Counts the seconds down to 0, beginning with `startingCount`. It starts again when that changes, and with each call
 * of `restartTimer`.
 */
export function useTimer(startingCount = 0) {
  const [lastStartingCount, setLastStartingCount] = useState(startingCount);
  const [countdown, setCountdown] = useState(() => startCountdown(startingCount));
  const restartTimer = (count: number) => setCountdown(startCountdown(count));
  if (!Object.is(lastStartingCount, startingCount)) {
    setLastStartingCount(startingCount);
    if (startingCount > 0) restartTimer(startingCount);
  }
  // During its first second, `useSecondsUntil` still returns the value of the last countdown.
  return { seconds: Math.min(countdown.seconds, useSecondsUntil(countdown.end)), restartTimer };
}
