import { useEffect, useRef, useState } from 'react';

/**
 * Counts seconds down to 0, from the count given and anew with each `restartTimer`. It goes by the clock, so the time
 * that the application spends in the background counts too.
 */
export function useTimer<Start extends number | undefined>(startingCount: Start) {
  const [seconds, setSeconds] = useState<number | Start>(startingCount);
  const ticking = useRef<ReturnType<typeof setInterval>>(undefined);

  function restartTimer(count: number) {
    clearInterval(ticking.current);
    setSeconds(count);
    const end = Date.now() + count * 1000;
    ticking.current = setInterval(() => {
      const left = Math.max(0, Math.round((end - Date.now()) / 1000)) || 0;
      if (left === 0) clearInterval(ticking.current);
      setSeconds(left);
    }, 1000);
  }

  useEffect(() => {
    if (startingCount && startingCount > 0) restartTimer(startingCount);
  }, [startingCount]);
  useEffect(() => () => clearInterval(ticking.current), []);

  return { seconds, restartTimer };
}

const twoDigits = (value: number) => String(value).padStart(2, '0');

/** 75 seconds as "01:15". */
export const minutesAndSeconds = (seconds: number) =>
  `${twoDigits(Math.floor(seconds / 60))}:${twoDigits(seconds % 60)}`;
