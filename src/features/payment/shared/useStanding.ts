import { useIsFocused } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';

/** What is ordered and stands. From then on it is paid, and nothing else is ordered. */
export function useStanding<Thing>(first?: Thing, onHold?: (thing?: Thing) => void) {
  // What runs on after a press sees the latest one, not that of its own drawing.
  const latest = useRef(first);
  const [held, setHeld] = useState(first);
  const isInFront = useRef(true);
  const isFocused = useIsFocused();
  useEffect(() => {
    isInFront.current = isFocused;
    return () => void (isInFront.current = false);
  }, [isFocused]);
  return {
    held,
    latest: () => latest.current,
    hold(thing?: Thing) {
      latest.current = thing;
      setHeld(thing);
      onHold?.(thing);
    },
    /** Whether its buyer still looks at the checkout. */
    isInFront: () => isInFront.current,
  };
}
