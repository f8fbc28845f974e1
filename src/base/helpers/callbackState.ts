import { useEffect, useRef, useState } from 'react';

/**
 * A value whose setter also takes a function to run once the new value is drawn. Functions given with a value
 * that changes nothing wait for the next change.
 */
export function useCallbackState<Value>(initial: Value) {
  const [value, setValue] = useState(initial);
  const waiting = useRef<((value: Value) => void)[]>([]);

  useEffect(() => {
    const due = waiting.current;
    waiting.current = [];
    for (const run of due) run(value);
  }, [value]);

  const set = (next: Value, afterwards?: (value: Value) => void) => {
    if (afterwards) waiting.current.push(afterwards);
    setValue(() => next);
  };
  return [value, set] as const;
}
