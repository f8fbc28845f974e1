import { AppState } from 'react-native';
import { useWhileFocused } from './useWhileFocused';
import { useStableCallback } from './useStableCallback';

/**
 * Looks again whenever the screen comes into view: when it is opened or returned to, and when the application comes
 * back to the front, perhaps from the phone's own settings. What a screen has read when it opened is read again with
 * `useOnReturn`.
 */
export function useOnVisible(look: () => unknown) {
  const lookNow = useStableCallback(look);
  useWhileFocused(() => {
    lookNow();
    const watch = AppState.addEventListener('change', state => state === 'active' && lookNow());
    return () => watch.remove();
  });
}
