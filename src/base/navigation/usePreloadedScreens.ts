import { useEffect } from 'react';
import { preloadScreen } from './createStack';
import type { RouteName } from './routes';

/** The current screen gets this time before other files are loaded. */
const HEAD_START_MS = 300;

/** Loads the screens that the user will probably open next, so that they open immediately, even without a network. */
export function usePreloadedScreens(...names: readonly RouteName[]) {
  useEffect(() => {
    const timer = setTimeout(() => names.forEach(preloadScreen), HEAD_START_MS);
    return () => clearTimeout(timer);
  }, [names.join()]);
}
