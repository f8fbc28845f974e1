import { AppState } from 'react-native';
import { useInFront } from './useInFront';

/**
 * Looks again whenever the screen comes into view: when it is opened or returned to, and when the application comes
 * back to the front, perhaps from the phone's own settings. What a screen has read when it opened is read again with
 * `useOnReturn`.
 */
export const useWhenSeen = (look: () => unknown) =>
  useInFront(() => {
    look();
    const watch = AppState.addEventListener('change', state => state === 'active' && look());
    return () => watch.remove();
  });
