import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState } from 'react';

/** Looks again after so many milliseconds, for as long as the screen is in front and `wait` names a time. */
export function useNextLook(wait: () => number | undefined, look: () => void, about?: unknown) {
  const isFocused = useIsFocused();
  const [round, setRound] = useState(0);
  useEffect(() => {
    const ms = isFocused ? wait() : undefined;
    if (ms === undefined) return;
    const timer = setTimeout(() => {
      look();
      setRound(count => count + 1);
    }, ms);
    return () => clearTimeout(timer);
  }, [isFocused, round, about]);
}
