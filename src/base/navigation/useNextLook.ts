import { useInFront } from './useInFront';

/** Looks again after so many milliseconds, for as long as the screen is in front and `wait` names a time. */
export const useNextLook = (wait: () => number | undefined, look: () => void, about?: unknown) =>
  useInFront(() => {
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
