import { AppState } from 'react-native';
import { useWhileFocused } from './useWhileFocused';

/**
 * Runs `poll` repeatedly while the screen is focused and the app is in the foreground. `getDelay` returns the
 * milliseconds until the next run, or undefined to stop. When `restartKey` changes, the polling starts again.
 */
export const usePolling = (getDelay: () => number | undefined, poll: () => void, restartKey?: unknown) =>
  useWhileFocused(() => {
    let timer: ReturnType<typeof setTimeout> | undefined;
    const scheduleNext = () => {
      const ms = getDelay();
      if (ms !== undefined)
        timer = setTimeout(() => {
          if (AppState.currentState !== 'background') poll();
          scheduleNext();
        }, ms);
    };
    scheduleNext();
    return () => clearTimeout(timer);
  }, restartKey);
