import { useLayoutEffect, useRef, useState } from 'react';

/** A function that stays the same, for what listens for a long time. It calls the one of the latest drawing. */
export function useStableCallback<Given extends unknown[], Result>(act: (...given: Given) => Result) {
  const latest = useRef(act);
  useLayoutEffect(() => void (latest.current = act));
  const [call] = useState(
    () =>
      (...given: Given) =>
        latest.current(...given),
  );
  return call;
}
