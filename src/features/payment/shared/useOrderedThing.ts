import { useIsFocused } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';

/** Remembers the thing that a checkout has ordered, so that the next press pays for it and doesn't order another. */
export function useOrderedThing<Thing>(first?: Thing, onHold?: (thing?: Thing) => void) {
  // A ref, since a function that began with an earlier drawing has to see the latest value.
  const latest = useRef(first);
  const last = useRef(first);
  const [orderedThing, setHeld] = useState(first);
  const isInFront = useRef(true);
  const isFocused = useIsFocused();
  useEffect(() => {
    isInFront.current = isFocused;
    return () => void (isInFront.current = false);
  }, [isFocused]);
  return {
    orderedThing,
    getOrderedThing: () => latest.current,
    /** What was ordered last, even if the next press orders anew. */
    getLastThing: () => last.current,
    setOrderedThing(thing?: Thing) {
      latest.current = thing;
      last.current = thing ?? last.current;
      setHeld(thing);
      onHold?.(thing);
    },
    /** Whether its buyer still looks at the checkout. */
    isScreenFocused: () => isInFront.current,
  };
}
