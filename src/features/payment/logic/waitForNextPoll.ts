import { AppState } from 'react-native';
import { bindToSession } from '@/base/helpers/sessionBound';

/** Resolves after this time, or as soon as the user returns to the app: the bank may have decided meanwhile. */
export const waitForNextPoll = (ms: number) =>
  bindToSession(
    new Promise<void>(resolve => {
      const timer = setTimeout(end, ms);
      const subscription = AppState.addEventListener('change', state => state === 'active' && end());
      function end() {
        clearTimeout(timer);
        subscription.remove();
        resolve();
      }
    }),
  );
