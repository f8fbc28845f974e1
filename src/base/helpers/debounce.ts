import { useEffect } from 'react';

/** Runs `callback` once, `delay` milliseconds after the watched values last changed. */
export function useDebounce(callback: () => void, delay: number, watched: readonly unknown[]) {
  useEffect(() => {
    const timer = setTimeout(callback, delay);
    return () => clearTimeout(timer);
  }, watched);
}
