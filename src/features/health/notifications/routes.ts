/*
 * Declares the notification list as a route and gives the entry that loads its screen, with the
 * parameters for its screen view.
 */
import { GA_TABBAR_EVENT } from '@/base/analytics/names/businessLines';
import { GA_SCREEN_VIEW } from '@/base/analytics/names/screenViews';
import type { ScreenEntry } from '@/base/navigation/createStack';
import type { ScreenViewParams } from '@/base/navigation/routes';

declare module '@/base/navigation/routes' {
  interface Routes {
    Notification: ScreenViewParams | undefined;
  }
}

export const notificationScreens: readonly ScreenEntry[] = [
  {
    name: 'Notification',
    // The dynamic import puts off loading the screen's module until this function is called.
    screen: async () => (await import('./screens/Notifications')).Notifications,
    initialParams: {
      screen_name: GA_SCREEN_VIEW.NOTIFICATION,
      page_type: GA_SCREEN_VIEW.PROFILE_PAGE,
      pellio_category: GA_TABBAR_EVENT.CATEGORY_ZEKO,
    },
  },
];
