import { GA_TABBAR_EVENT } from '@/base/analytics/names/businessLines';
import type { ScreenEntry } from '@/base/navigation/createStack';
import type { ScreenViewParams } from '@/base/navigation/routes';

declare module '@/base/navigation/routes' {
  interface Routes {
    /** The tab and its first screen have the same name. `screen` opens another screen of the tab. */
    Account: (ScreenViewParams & { screen?: string; params?: object }) | undefined;
  }
}

/** The first screen of the account tab. */
export const accountPage: ScreenEntry = {
  name: 'Account',
  screen: async () => (await import('./screens/AccountPage')).AccountPage,
  initialParams: {
    screen_name: 'account screen',
    page_type: 'account page',
    pellio_category: GA_TABBAR_EVENT.CATEGORY_ZEKO,
  },
};
