import { useEffect, useState } from 'react';

const MINUTE = 60_000;

/** A minute that has begun counts as a whole one. */
export const minutesSince = (time: string, now = Date.now()) =>
  Math.max(0, Math.ceil(Math.trunc((now - Date.parse(time)) / 1000) / 60));

/** How many minutes ago something was, as long as somebody looks. */
export function useMinutesSince(time: string) {
  const [minutes, setMinutes] = useState(() => minutesSince(time));
  useEffect(() => {
    const timer = setInterval(() => setMinutes(minutesSince(time)), MINUTE);
    return () => clearInterval(timer);
  }, [time]);
  return minutes;
}
