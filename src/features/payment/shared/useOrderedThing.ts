import { useIsFocused } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';

/** Remembers the order that a checkout has placed, so that the next press pays for it and places no second one. */
export function useOrderedThing<Thing>(initialThing?: Thing, onOrderChange?: (thing?: Thing) => void) {
  // A ref, since a function that began in an earlier render has to see the latest value.
  const currentThing = useRef(initialThing);
  const lastThing = useRef(initialThing);
  const [orderedThing, setThing] = useState(initialThing);
  const isFocusedNow = useRef(true);
  const isFocused = useIsFocused();
  useEffect(() => {
    isFocusedNow.current = isFocused;
    return () => void (isFocusedNow.current = false);
  }, [isFocused]);
  return {
    orderedThing,
    getOrderedThing: () => currentThing.current,
    /** The last order, even if the next press places a new one. */
    getLastThing: () => lastThing.current,
    setOrderedThing(thing?: Thing) {
      currentThing.current = thing;
      lastThing.current = thing ?? lastThing.current;
      setThing(thing);
      onOrderChange?.(thing);
    },
    /** Whether the buyer is still on the checkout. */
    isScreenFocused: () => isFocusedNow.current,
  };
}
