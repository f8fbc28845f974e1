import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState } from 'react';

const MINUTE = 60_000;

/** From eight in the evening until six in the morning a bright screen is no rest. */
export const isNight = (time: Date) => time.getHours() >= 20 || time.getHours() < 6;

/** Whether it is night, while somebody looks at the screen. */
export function useIsNight() {
  const isFocused = useIsFocused();
  const [isDark, setIsDark] = useState(() => isNight(new Date()));
  useEffect(() => {
    if (!isFocused) return;
    const look = () => setIsDark(isNight(new Date()));
    look();
    const timer = setInterval(look, MINUTE);
    return () => clearInterval(timer);
  }, [isFocused]);
  return isDark;
}
