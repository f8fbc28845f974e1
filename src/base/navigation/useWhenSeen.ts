import { useIsFocused } from '@react-navigation/native';
import { useEffect } from 'react';
import { AppState } from 'react-native';

/**
 * Looks again whenever the screen comes into view: when it is opened or returned to, and when the application comes
 * back to the front, perhaps from the phone's own settings.
 */
export function useWhenSeen(look: () => unknown) {
  const isFocused = useIsFocused();
  useEffect(() => {
    if (!isFocused) return;
    look();
    const watch = AppState.addEventListener('change', state => state === 'active' && look());
    return () => watch.remove();
  }, [isFocused]);
}
