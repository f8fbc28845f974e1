import { useRef } from 'react';
import { AppState } from 'react-native';
import { useInFront } from './useInFront';

/**
 * Runs whenever somebody comes back to the screen, not when it opens: from another screen, or from elsewhere to the
 * application with this screen in front.
 */
export function useOnReturn(act: () => void) {
  const isFirst = useRef(true);
  useInFront(() => {
    if (isFirst.current) isFirst.current = false;
    else act();
    // The phone's own dialogs make the application inactive for a moment, but nobody has left it.
    let wasAway = false;
    const watch = AppState.addEventListener('change', state => {
      if (state === 'active' && wasAway) act();
      wasAway = state === 'background' || (wasAway && state !== 'active');
    });
    return () => watch.remove();
  });
}
