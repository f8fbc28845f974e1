import { useEffect, useEffectEvent, useState } from 'react';

const twoDigits = (value: number) => String(value).padStart(2, '0');

/** "02:30", and "75:00" for more than an hour. */
export const minutesAndSeconds = (seconds: number) =>
  `${twoDigits(Math.floor(seconds / 60))}:${twoDigits(seconds % 60)}`;

const secondsUntil = (end: number, now = Date.now()) => Math.max(0, Math.round((end - now) / 1000));

/** Whole seconds that have passed since this was first drawn. */
export function useSecondsPassed() {
  const [begin] = useState(Date.now);
  const [now, setNow] = useState(begin);
  useEffect(() => {
    const timer = setInterval(() => setNow(Date.now()), 1000);
    return () => clearInterval(timer);
  }, []);
  return Math.round((now - begin) / 1000);
}

/** Whole seconds that are left until a moment. It goes by the clock, so it is right when a phone has slept meanwhile. */
export function useSecondsUntil(end: number, onEnd?: () => void) {
  const [now, setNow] = useState(Date.now);
  const tellEnd = useEffectEvent(() => onEnd?.());
  useEffect(() => {
    const timer = setInterval(() => {
      setNow(Date.now());
      if (secondsUntil(end)) return;
      clearInterval(timer);
      tellEnd();
    }, 1000);
    return () => clearInterval(timer);
  }, [end]);
  return secondsUntil(end, now);
}
