import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useRef } from 'react';

/** Runs whenever somebody comes back to the screen, not when it opens. */
export function useOnReturn(act: () => void) {
  const isFirst = useRef(true);
  useFocusEffect(
    useCallback(() => {
      if (isFirst.current) isFirst.current = false;
      else act();
      // What runs is the same at every drawing.
    }, []),
  );
}
