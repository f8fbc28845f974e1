import { AppState } from 'react-native';
import { useInFront } from './useInFront';
import { useLatest } from './useLatest';

/**
 * Looks again whenever the screen comes into view: when it is opened or returned to, and when the application comes
 * back to the front, perhaps from the phone's own settings. What a screen has read when it opened is read again with
 * `useOnReturn`.
 */
export function useWhenSeen(look: () => unknown) {
  const lookNow = useLatest(look);
  useInFront(() => {
    lookNow();
    const watch = AppState.addEventListener('change', state => state === 'active' && lookNow());
    return () => watch.remove();
  });
}
