/*
 * Registers the feature's screens for navigation in two lists, one for the first start and one for
 * the home pages. Each entry imports its screen inside a function, so the module is loaded only
 * when that function is called. The type declaration and the lists share the route names, which
 * have to match.
 */
import { GA_TABBAR_EVENT } from '@/base/analytics/names/businessLines';
import { GA_EVENT_SCREEN_NAMES } from '@/base/analytics/names/eventScreens';
import type { ScreenEntry } from '@/base/navigation/createStack';
import type { ScreenViewParams } from '@/base/navigation/routes';

declare module '@/base/navigation/routes' {
  // Merges with the `Routes` interface of the navigation module, so that these names and their
  // params are type-checked across the app. `undefined` means that a route takes no params, and a
  // union with `undefined` makes them optional.
  interface Routes {
    LocaleSelectionScreen: undefined;
    OnBoarding: undefined;
    home: ScreenViewParams | undefined;
    HCLandingPage: ScreenViewParams | undefined;
    Pharmacy: (ScreenViewParams & { referrerCode?: string }) | undefined;
  }
}

/** The screens that a new user sees before the tabs. */
export const firstScreens: readonly ScreenEntry[] = [
  {
    name: 'LocaleSelectionScreen',
    // The component is a named export, so it is taken out of the loaded module here.
    screen: async () => (await import('./screens/LocaleSelectionScreen')).LocaleSelectionScreen,
  },
  { name: 'OnBoarding', screen: async () => (await import('./screens/OnBoarding')).OnBoarding },
];

/** The home pages of the app, the pharmacy and care at home. */
export const homeScreens: readonly ScreenEntry[] = [
  {
    name: 'home',
    // The params below describe the page view, and differ between the home pages in name and
    // category.
    screen: async () => (await import('./screens/Home')).Home,
    initialParams: {
      screen_name: 'home page',
      page_type: 'homepage',
      pellio_category: GA_TABBAR_EVENT.CATEGORY_ZEKO,
    },
  },
  {
    name: 'Pharmacy',
    screen: async () => (await import('./screens/Pharmacy')).Pharmacy,
    initialParams: {
      screen_name: GA_EVENT_SCREEN_NAMES.EPHARMACY_HOME_PAGE,
      page_type: 'homepage',
      pellio_category: GA_TABBAR_EVENT.PHARMACY_CATEGORY,
    },
  },
  {
    name: 'HCLandingPage',
    screen: async () => (await import('./screens/CareAtHome')).CareAtHome,
    initialParams: {
      screen_name: 'homecare home page',
      page_type: 'homepage',
      pellio_category: GA_TABBAR_EVENT.HOMECARE_CATEGORY,
    },
  },
];
