import { useIsFocused } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';

/** Remembers the thing that a checkout has ordered, so that the next press pays for it and doesn't order another. */
export function useOrdered<Thing>(first?: Thing, onHold?: (thing?: Thing) => void) {
  // A ref, since a function that began with an earlier drawing has to see the latest value.
  const latest = useRef(first);
  const last = useRef(first);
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
    /** What was ordered last, even if the next press orders anew. */
    last: () => last.current,
    hold(thing?: Thing) {
      latest.current = thing;
      last.current = thing ?? last.current;
      setHeld(thing);
      onHold?.(thing);
    },
    /** Whether its buyer still looks at the checkout. */
    isInFront: () => isInFront.current,
  };
}
