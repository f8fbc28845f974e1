import { useEffect } from 'react';
import { preloadScreen } from './createStack';
import type { RouteName } from './routes';

/** For so long the screen in front has the phone and the network to itself. */
const HEAD_START_MS = 300;

/** Loads the screens that a person is likely to open next, so that they are there at once, and without a network. */
export function usePreloadedScreens(...names: readonly RouteName[]) {
  useEffect(() => {
    const timer = setTimeout(() => names.forEach(preloadScreen), HEAD_START_MS);
    return () => clearTimeout(timer);
  }, [names.join()]);
}
