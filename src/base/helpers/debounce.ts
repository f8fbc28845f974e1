import { useEffect, useRef, useState } from 'react';

/** Runs `callback` once, `delay` milliseconds after the last change of the dependencies. */
export function useDebounce(callback: () => void, delay: number, dependencies: readonly unknown[]) {
  useEffect(() => {
    const timer = setTimeout(callback, delay);
    return () => clearTimeout(timer);
  }, dependencies);
}

/**
 * Returns a function that waits until there are no calls for `delay` milliseconds, and then runs `fn` with the
 * arguments of the last call.
 *
 * @public
 */
export function debounceClass<Arguments extends unknown[]>(fn: (...args: Arguments) => void, delay: number) {
  let timer: ReturnType<typeof setTimeout>;
  return (...args: Arguments) => {
    clearTimeout(timer);
    timer = setTimeout(fn, delay, ...args);
  };
}

/**
 * Like `useState`, but the setter also accepts a callback, which runs after the new value is rendered. If the value
 * stays the same, the callback waits for the next change.
 *
 * @public
 */
export function useCallbackState<Value>(initial: Value) {
  const [value, setValue] = useState(initial);
  const waitingCallbacks = useRef<((value: Value) => void)[]>([]);

  useEffect(() => {
    const callbacks = waitingCallbacks.current;
    waitingCallbacks.current = [];
    for (const callback of callbacks) callback(value);
  }, [value]);

  const set = (next: Value, callback?: (value: Value) => void) => {
    if (callback) waitingCallbacks.current.push(callback);
    setValue(() => next);
  };
  return [value, set] as const;
}
