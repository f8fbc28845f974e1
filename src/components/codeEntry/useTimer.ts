import { useEffect, useState } from 'react';

/**
 * Counts seconds down to 0, from the count given and anew with each `restartTimer`. It goes by the clock, so the time
 * that the application spends in the background counts too.
 */
export function useTimer(startingCount = 0) {
  const [given, setGiven] = useState(startingCount);
  const [seconds, setSeconds] = useState(startingCount);
  // A new record is a new countdown, also from the same count.
  const [run, setRun] = useState(startingCount > 0 ? { from: startingCount } : undefined);

  function restartTimer(count: number) {
    setSeconds(count);
    setRun({ from: count });
  }
  if (!Object.is(given, startingCount)) {
    setGiven(startingCount);
    if (startingCount > 0) restartTimer(startingCount);
  }

  useEffect(() => {
    if (!run) return;
    const end = Date.now() + run.from * 1000;
    const ticking = setInterval(() => {
      const left = Math.max(0, Math.round((end - Date.now()) / 1000)) || 0;
      if (left === 0) clearInterval(ticking);
      setSeconds(left);
    }, 1000);
    return () => clearInterval(ticking);
  }, [run]);

  return { seconds, restartTimer };
}
