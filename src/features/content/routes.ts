import { GA_TABBAR_EVENT } from '@/base/analytics/names/businessLines';
import { GA_EVENT_PAGE_TYPE } from '@/base/analytics/names/pageTypes';
import type { ScreenEntry } from '@/base/navigation/createStack';
import type { ScreenViewParams } from '@/base/navigation/routes';

declare module '@/base/navigation/routes' {
  interface Routes {
    /** `lp` is the page's name in the content service. */
    DynamicLandingPageContainer: (ScreenViewParams & { lp?: string }) | undefined;
  }
}

export const landingPage: ScreenEntry = {
  name: 'DynamicLandingPageContainer',
  getContentId: ({ lp }) => lp,
  screen: async () => (await import('./screens/DynamicLandingPageContainer')).DynamicLandingPageContainer,
  initialParams: {
    screen_name: GA_EVENT_PAGE_TYPE.LANDING_PAGE,
    page_type: GA_EVENT_PAGE_TYPE.LANDING_PAGE,
    pellio_category: GA_TABBAR_EVENT.CATEGORY_ZEKO,
  },
};
