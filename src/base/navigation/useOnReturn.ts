import { useEffect, useRef } from 'react';
import { AppState } from 'react-native';
import { deviceEvents } from '@/platform/events';
import { useWhileFocused } from './useWhileFocused';
import { useStableCallback } from './useStableCallback';

/**
 * Runs whenever somebody comes back to the screen, not when it opens: from another screen, from elsewhere to the
 * application with this screen in front, or by a link to what stands there already. What was drawn behind another page may
 * be old by the time one first comes to it, so that counts too.
 */
export function useOnReturn(act: () => void) {
  const isOpening = useRef(true);
  // Much may have happened since the screen came to the front: an order is underway, something is chosen.
  const actNow = useStableCallback(act);
  useWhileFocused(() => {
    if (!isOpening.current) actNow();
    // The phone's own dialogs make the application inactive for a moment, but nobody has left it.
    let wasAway = false;
    const watch = AppState.addEventListener('change', state => {
      if (state === 'active' && wasAway) actNow();
      wasAway = state === 'background' || (wasAway && state !== 'active');
    });
    const forget = deviceEvents.on('OpenedAgain', actNow);
    return () => {
      watch.remove();
      forget();
    };
  });
  // After the effect above, which runs at once if the screen opens in front.
  useEffect(() => void (isOpening.current = false), []);
}
