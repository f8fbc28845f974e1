import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { getLocalizedText } from '@/base/texts/text';

const [SECOND, MINUTE, HOUR, DAY] = [1000, 60_000, 3_600_000, 86_400_000];

/** "2 days", and in the last day "05:07:09". Nothing after the end, or without one. */
export function timeLeft(end: string | undefined, now: number): string | undefined {
  const left = end ? Date.parse(end) - now : NaN;
  if (!(left > 0)) return undefined;
  if (left >= DAY) return getLocalizedText('ProductPage.days', { count: Math.floor(left / DAY) });
  return [Math.floor(left / HOUR), Math.floor(left / MINUTE) % 60, Math.floor(left / SECOND) % 60]
    .map(part => String(part).padStart(2, '0'))
    .join(':');
}

/** How long something still lasts, told anew each second while one looks. */
export function useTimeLeft(end?: string) {
  const isFocused = useIsFocused();
  const [now, setNow] = useState(Date.now);
  const isRunning = isFocused && Date.parse(end ?? '') > now;
  useEffect(() => {
    if (!isRunning) return;
    const clock = setInterval(() => setNow(Date.now()), SECOND);
    return () => clearInterval(clock);
  }, [isRunning]);
  return timeLeft(end, now);
}
