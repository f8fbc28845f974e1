/*
 * Adds two routes that take no parameters to the navigation's types, and lists their screens,
 * whose modules are imported only when `screen` is called.
 */
import type { ScreenEntry } from '@/App/navigation/createStack';

declare module '@/App/navigation/routes' {
  interface Routes {
    LocaleSelectionScreen: undefined;
    OnBoarding: undefined;
  }
}

/** What a new patient sees before the tabs. */
export const firstScreens: readonly ScreenEntry[] = [
  {
    name: 'LocaleSelectionScreen',
    screen: async () => (await import('./screens/LocaleSelectionScreen')).LocaleSelectionScreen,
  },
  { name: 'OnBoarding', screen: async () => (await import('./screens/OnBoarding')).OnBoarding },
];
