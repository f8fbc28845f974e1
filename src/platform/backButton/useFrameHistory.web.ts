import { useEffect, useRef } from 'react';

/**
 * For a browser's frame, which tells each page that it has loaded. The history keeps all of them, and once the frame is
 * gone, the way back would stop at each with nothing happening. Whoever has gone back within the frame stands somewhere
 * among them, and nobody can tell where: then it stays as it is.
 */
export function useFrameHistory() {
  const loaded = useRef(0);
  useEffect(() => {
    const before = history.length;
    return () => {
      const added = history.length - before;
      if (added > 0 && loaded.current === added + 1) history.go(-added);
    };
  }, []);
  return () => void (loaded.current += 1);
}
