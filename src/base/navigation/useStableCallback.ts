import { useLayoutEffect, useRef, useState } from 'react';

/** Returns a function that never changes, and calls the latest `callback`. Use it for long-lived listeners. */
export function useStableCallback<Args extends unknown[], Result>(callback: (...args: Args) => Result) {
  const latestCallback = useRef(callback);
  useLayoutEffect(() => void (latestCallback.current = callback));
  const [stableCallback] = useState(
    () =>
      (...args: Args) =>
        latestCallback.current(...args),
  );
  return stableCallback;
}
