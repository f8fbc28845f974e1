import { useEffect, useRef } from 'react';
import { AppState } from 'react-native';
import { deviceEvents } from '@/platform/events';
import { useStableCallback } from './useStableCallback';
import { useWhileFocused } from './useWhileFocused';

/**
 * Runs `onReturn` when the user returns to the screen, but not when the screen opens. The user may return from another
 * screen, from another app, or by a link to this screen. It also runs when the user first comes to a screen that was
 * rendered behind another one, since its data may be outdated by then.
 */
export function useOnReturn(onReturn: () => void) {
  const isOpening = useRef(true);
  // Call the latest function: the state may have changed since the screen was focused.
  const stableOnReturn = useStableCallback(onReturn);
  useWhileFocused(() => {
    if (!isOpening.current) stableOnReturn();
    // System dialogs make the app inactive for a moment, although the user hasn't left it.
    let wasInBackground = false;
    const subscription = AppState.addEventListener('change', state => {
      if (state === 'active' && wasInBackground) stableOnReturn();
      wasInBackground = state === 'background' || (wasInBackground && state !== 'active');
    });
    const removeListener = deviceEvents.on('OpenedAgain', stableOnReturn);
    return () => {
      subscription.remove();
      removeListener();
    };
  });
  // This effect has to follow the one above, which runs immediately if the screen is focused when it opens.
  useEffect(() => void (isOpening.current = false), []);
}
