import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState } from 'react';

const MINUTE = 60_000;

/** From eight in the evening until six in the morning a bright screen is no rest. */
export const getColorSchemeByTime = (time: Date) =>
  time.getHours() >= 20 || time.getHours() < 6 ? 'dark' : 'light';

/** As it fits the time of the day, while somebody looks at the screen. */
export function useTimeBasedColorScheme() {
  const isFocused = useIsFocused();
  const [scheme, setScheme] = useState(() => getColorSchemeByTime(new Date()));
  useEffect(() => {
    if (!isFocused) return;
    const look = () => setScheme(getColorSchemeByTime(new Date()));
    look();
    const timer = setInterval(look, MINUTE);
    return () => clearInterval(timer);
  }, [isFocused]);
  return scheme;
}
