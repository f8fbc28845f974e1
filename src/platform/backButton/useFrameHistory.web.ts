import { useEffect, useRef } from 'react';

/**
 * Takes the pages of a frame out of the browser's history when the frame goes: otherwise "back" would stop at each of
 * them with nothing happening. The function that it gives has to be called for each page that the frame has loaded. The
 * last one may end the frame before it is loaded. If more were loaded than the history has, somebody has gone back within
 * the frame: then their place in the history isn't known, and it stays as it is.
 */
export function useFrameHistory() {
  const loaded = useRef(0);
  useEffect(() => {
    const before = history.length;
    return () => {
      const added = history.length - before;
      if (added > 0 && loaded.current <= added + 1) history.go(-added);
    };
  }, []);
  return () => void (loaded.current += 1);
}
