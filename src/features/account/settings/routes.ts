import type { ScreenEntry } from '@/base/navigation/createStack';
import type { ScreenViewParams } from '@/base/navigation/routes';
import { GA_TABBAR_EVENT } from '@/base/analytics/names/businessLines';
import { GA_SCREEN_VIEW } from '@/base/analytics/names/screenViews';

declare module '@/base/navigation/routes' {
  interface Routes {
    MySettings: ScreenViewParams | undefined;
    NotificationSetting: ScreenViewParams | undefined;
    /** Changes the password, or creates the first one. */
    ChangePassword: ScreenViewParams & { passwordCreated?: boolean };
    /** The title of the line that leads there says what is chosen: the country or the language. */
    LanguageCountrySettings: ScreenViewParams & { title?: string };
  }
}

const reported = {
  screen_name: GA_SCREEN_VIEW.MY_SETTINGS,
  page_type: GA_SCREEN_VIEW.PROFILE_PAGE,
  pellio_category: GA_TABBAR_EVENT.CATEGORY_ZEKO,
};

/** Also over the tabs: the list of notifications leads there. */
export const notificationSetting: ScreenEntry = {
  name: 'NotificationSetting',
  screen: async () => (await import('./screens/NotificationSettings')).NotificationSettings,
  initialParams: {
    ...reported,
    screen_name: GA_SCREEN_VIEW.NOTIFICATION_SETTINGS_PAGE,
    should_use_dynamicProps: true,
  },
};

export const settingsScreens: readonly ScreenEntry[] = [
  {
    name: 'MySettings',
    screen: async () => (await import('./screens/MySettings')).MySettings,
    initialParams: reported,
  },
  notificationSetting,
  {
    name: 'ChangePassword',
    screen: async () => (await import('./screens/ChangePassword')).ChangePassword,
    initialParams: reported,
  },
  {
    name: 'LanguageCountrySettings',
    screen: async () => (await import('./screens/LanguageCountrySettings')).LanguageCountrySettings,
    initialParams: reported,
  },
];
