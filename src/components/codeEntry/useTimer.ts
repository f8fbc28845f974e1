import { useState } from 'react';
import { useSecondsUntil } from '@/base/helpers/countdown';

/** Anything but a number above 0 has no time to run. */
function countFrom(given: number) {
  const seconds = Math.max(given || 0, 0);
  return { seconds, end: Date.now() + seconds * 1000 };
}

/** Counts seconds down to 0, from the count given and anew with each `restartTimer`. */
export function useTimer(startingCount = 0) {
  const [given, setGiven] = useState(startingCount);
  const [run, setRun] = useState(() => countFrom(startingCount));
  const restartTimer = (count: number) => setRun(countFrom(count));
  if (!Object.is(given, startingCount)) {
    setGiven(startingCount);
    if (startingCount > 0) restartTimer(startingCount);
  }
  // Until its first second has passed, the clock still stands where the last countdown ended.
  return { seconds: Math.min(run.seconds, useSecondsUntil(run.end)), restartTimer };
}
