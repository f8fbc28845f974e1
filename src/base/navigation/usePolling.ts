import { useWhileFocused } from './useWhileFocused';

/**
 * Calls `look` after the milliseconds that `wait` returns, again and again while the screen is in front. Nothing
 * happens while `wait` returns undefined.
 */
export const usePolling = (wait: () => number | undefined, look: () => void, about?: unknown) =>
  useWhileFocused(() => {
    let timer: ReturnType<typeof setTimeout> | undefined;
    const plan = () => {
      const ms = wait();
      if (ms !== undefined)
        timer = setTimeout(() => {
          look();
          plan();
        }, ms);
    };
    plan();
    return () => clearTimeout(timer);
  }, about);
