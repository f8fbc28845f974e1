import { useEffect } from 'react';

/** Runs `callback` once, `delay` milliseconds after the watched values last changed. */
export function useDebounce(callback: () => void, delay: number, watched: readonly unknown[]) {
  useEffect(() => {
    const timer = setTimeout(callback, delay);
    return () => clearTimeout(timer);
  }, watched);
}

/** A function that runs `fn` with the arguments of its last call, `delay` milliseconds after the calls stop. */
export function debounceClass<Arguments extends unknown[]>(fn: (...given: Arguments) => void, delay: number) {
  let timer: ReturnType<typeof setTimeout>;
  return (...given: Arguments) => {
    clearTimeout(timer);
    timer = setTimeout(fn, delay, ...given);
  };
}
