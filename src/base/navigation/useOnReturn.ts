import { useEffect, useRef } from 'react';
import { AppState } from 'react-native';
import { useInFront } from './useInFront';

/**
 * Runs whenever somebody comes back to the screen, not when it opens: from another screen, or from elsewhere to the
 * application with this screen in front. What was drawn behind another page may be old by the time one first comes to it,
 * so that counts too.
 */
export function useOnReturn(act: () => void) {
  const isOpening = useRef(true);
  useInFront(() => {
    if (!isOpening.current) act();
    // The phone's own dialogs make the application inactive for a moment, but nobody has left it.
    let wasAway = false;
    const watch = AppState.addEventListener('change', state => {
      if (state === 'active' && wasAway) act();
      wasAway = state === 'background' || (wasAway && state !== 'active');
    });
    return () => watch.remove();
  });
  // After the effect above, which runs at once if the screen opens in front.
  useEffect(() => void (isOpening.current = false), []);
}
