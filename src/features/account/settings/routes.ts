/*
 * Lists the settings screens for a stack, with the parameters that they accept and start with.
 * Each screen is imported only when its loader is called, so the list can be used without loading
 * the screens.
 */
import { GA_TABBAR_EVENT } from '@/base/analytics/names/businessLines';
import { GA_SCREEN_VIEW } from '@/base/analytics/names/screenViews';
import type { ScreenEntry } from '@/base/navigation/createStack';
import type { ScreenViewParams } from '@/base/navigation/routes';

/**
 * Adds these names to the app's route types, so that ScreenProps knows the parameters of each
 * screen.
 */
declare module '@/base/navigation/routes' {
  interface Routes {
    MySettings: ScreenViewParams | undefined;
    NotificationSetting: ScreenViewParams | undefined;
    /** Changes the password, or creates the first one. */
    ChangePassword: ScreenViewParams & { passwordCreated?: boolean };
    /** The title decides what the screen changes: the country or the language. */
    LanguageCountrySettings: ScreenViewParams & { title?: string };
  }
}

/**
 * The notification screen spreads these values first and then replaces screen_name, so the order
 * matters there.
 */
const reportedParams = {
  screen_name: GA_SCREEN_VIEW.MY_SETTINGS,
  page_type: GA_SCREEN_VIEW.PROFILE_PAGE,
  pellio_category: GA_TABBAR_EVENT.CATEGORY_ZEKO,
};

/** This screen also opens above the tabs, from the list of notifications. */
export const notificationSetting: ScreenEntry = {
  name: 'NotificationSetting',
  screen: async () => (await import('./screens/NotificationSettings')).NotificationSettings,
  initialParams: {
    ...reportedParams,
    screen_name: GA_SCREEN_VIEW.NOTIFICATION_SETTINGS_PAGE,
    should_use_dynamicProps: true,
  },
};

/**
 * Keep MySettings first: the tests of these screens take the first entry as their start screen.
 */
export const settingsScreens: readonly ScreenEntry[] = [
  {
    name: 'MySettings',
    screen: async () => (await import('./screens/MySettings')).MySettings,
    initialParams: reportedParams,
  },
  notificationSetting,
  {
    name: 'ChangePassword',
    screen: async () => (await import('./screens/ChangePassword')).ChangePassword,
    initialParams: reportedParams,
  },
  {
    name: 'LanguageCountrySettings',
    screen: async () => (await import('./screens/LanguageCountrySettings')).LanguageCountrySettings,
    initialParams: reportedParams,
  },
];
