import { GA_SCREEN_VIEW } from '@/base/analytics/names/screenViews';
import type { ScreenEntry } from '@/base/navigation/createStack';
import type { ScreenViewParams } from '@/base/navigation/routes';
import { getTimeId } from '../checkout/routes';
import type { DeliveryParams, ProgrammeParams } from './logic/params';

declare module '@/base/navigation/routes' {
  interface Routes {
    /** An instant consultation of the care programme. */
    CDMInstantGPCheckout: (ProgrammeParams & ScreenViewParams & { referrer_page?: string }) | undefined;
  }
}

export const programmeCheckout: readonly ScreenEntry[] = [
  {
    name: 'CDMInstantGPCheckout',
    getContentId: params => getTimeId(params as DeliveryParams),
    screen: async () => (await import('./screens/CDMInstantGPCheckout')).CDMInstantGPCheckout,
    initialParams: {
      screen_name: GA_SCREEN_VIEW.INSTANTGP_CHECKOUT,
      referrer_page: GA_SCREEN_VIEW.INSTANTGP_CONSULTATION,
      page_type: GA_SCREEN_VIEW.INSTANTGP_PAGE,
      pellio_category: GA_SCREEN_VIEW.DOCTOR_CONSULT,
    },
  },
];
