import { AppState } from 'react-native';
import { bindToSession } from '@/base/helpers/sessionBound';

/**
 * Resolves after this time, or as soon as somebody returns to the application: the bank may have decided meanwhile.
 */
export const waitForNextPoll = (ms: number) =>
  bindToSession(
    new Promise<void>(resolve => {
      const timer = setTimeout(end, ms);
      const watch = AppState.addEventListener('change', state => state === 'active' && end());
      function end() {
        clearTimeout(timer);
        watch.remove();
        resolve();
      }
    }),
  );
