import { NavigationContext } from '@react-navigation/native';
import { use, useEffect, useEffectEvent } from 'react';

/**
 * Runs `onFocus` when the screen is focused, and the returned function when the screen loses the focus. Both run again
 * when `restartKey` changes. Unlike `useIsFocused`, this doesn't render the component again. Components outside of
 * screens always count as focused.
 */
export function useWhileFocused(onFocus: () => void | (() => void), restartKey?: unknown) {
  const navigation = use(NavigationContext);
  const latestOnFocus = useEffectEvent(onFocus);
  useEffect(() => {
    let onBlur: (() => void) | undefined;
    const handleBlur = () => {
      onBlur?.();
      onBlur = undefined;
    };
    const handleFocus = () => {
      if (!onBlur) onBlur = latestOnFocus() || (() => {});
    };
    if (navigation?.isFocused() ?? true) handleFocus();
    const removeListeners = [
      navigation?.addListener('focus', handleFocus),
      navigation?.addListener('blur', handleBlur),
    ];
    return () => {
      for (const removeListener of removeListeners) removeListener?.();
      handleBlur();
    };
  }, [navigation, restartKey]);
}
