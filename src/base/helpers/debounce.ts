import { useEffect, useRef, useState } from 'react';

/** Runs `callback` once, `delay` milliseconds after the watched values last changed. */
export function useDebounce(callback: () => void, delay: number, watched: readonly unknown[]) {
  useEffect(() => {
    const timer = setTimeout(callback, delay);
    return () => clearTimeout(timer);
  }, watched);
}

/**
 * A function that runs `fn` with the arguments of its last call, `delay` milliseconds after the calls stop.
 *
 * @public
 */
export function debounceClass<Arguments extends unknown[]>(fn: (...given: Arguments) => void, delay: number) {
  let timer: ReturnType<typeof setTimeout>;
  return (...given: Arguments) => {
    clearTimeout(timer);
    timer = setTimeout(fn, delay, ...given);
  };
}

/**
 * A value whose setter also takes a function that runs once the new value is drawn. If the value stays the same, the
 * function waits for the next change.
 *
 * @public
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
