import { useEffect, useEffectEvent, useState } from 'react';

const twoDigits = (value: number) => String(value).padStart(2, '0');

/** Formats 150 as "02:30", and more than an hour as "75:00". */
export const formatMinutesAndSeconds = (seconds: number) =>
  `${twoDigits(Math.floor(seconds / 60))}:${twoDigits(seconds % 60)}`;

const secondsUntil = (end: number, now = Date.now()) => Math.max(0, Math.round((end - now) / 1000));

/** The whole seconds since the component was first rendered. */
export function useSecondsPassed() {
  const [begin] = useState(Date.now);
  const [now, setNow] = useState(begin);
  useEffect(() => {
    const timer = setInterval(() => setNow(Date.now()), 1000);
    return () => clearInterval(timer);
  }, []);
  return Math.round((now - begin) / 1000);
}

/** The whole seconds until a time. They follow the device's clock, so they are also right after a phone has slept. */
export function useSecondsUntil(end: number, onEnd?: () => void) {
  const [now, setNow] = useState(Date.now);
  const callOnEnd = useEffectEvent(() => onEnd?.());
  useEffect(() => {
    const timer = setInterval(() => {
      setNow(Date.now());
      if (secondsUntil(end)) return;
      clearInterval(timer);
      callOnEnd();
    }, 1000);
    return () => clearInterval(timer);
  }, [end]);
  return secondsUntil(end, now);
}
