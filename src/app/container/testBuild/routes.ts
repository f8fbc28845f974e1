/*
 * Registers the testers' two screens with the types of the navigation, and loads the code of each
 * only on demand.
 */
import type { ScreenEntry } from '@/base/navigation/createStack';

declare module '@/base/navigation/routes' {
  // `undefined` means that a route takes no parameters.
  interface Routes {
    EnvSwitcherSheet: undefined;
    NetworkLoggerDetails: undefined;
  }
}

/** Screens for testers. Only test builds contain these routes. */
export const testBuildRoutes: readonly ScreenEntry[] = [
  {
    name: 'EnvSwitcherSheet',
    screen: async () => (await import('./EnvSwitcherSheet')).EnvSwitcherSheet,
    options: { presentation: 'transparentModal', animation: 'none' },
  },
  {
    name: 'NetworkLoggerDetails',
    screen: async () => (await import('./NetworkLoggerDetails')).NetworkLoggerDetails,
  },
];
