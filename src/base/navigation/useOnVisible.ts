import { AppState } from 'react-native';
import { useStableCallback } from './useStableCallback';
import { useWhileFocused } from './useWhileFocused';

/**
 * Runs `onVisible` whenever the screen becomes visible: when it opens, when the user returns to it, and when the app
 * comes back to the foreground, for example from the phone's settings. To refresh data that was loaded when the screen
 * opened, use `useOnReturn`.
 */
export function useOnVisible(onVisible: () => unknown) {
  const stableOnVisible = useStableCallback(onVisible);
  useWhileFocused(() => {
    stableOnVisible();
    const subscription = AppState.addEventListener(
      'change',
      state => state === 'active' && stableOnVisible(),
    );
    return () => subscription.remove();
  });
}
