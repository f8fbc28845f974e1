import { GA_LOG_EVENT_VELMO_CATEGORY } from '@/base/analytics/names/pharmacyNames';
import type { ScreenEntry } from '@/base/navigation/createStack';
import type { Reported } from '@/base/navigation/routes';
import type { ServiceDetailsParams } from './params';

declare module '@/base/navigation/routes' {
  interface Routes {
    ServiceDetails: Reported & ServiceDetailsParams;
  }
}

/** Finding care at home. */
export const careScreens: readonly ScreenEntry[] = [
  {
    name: 'ServiceDetails',
    screen: async () => (await import('./catalogue/screens/ServiceDetails')).ServiceDetails,
    initialParams: {
      screen_name: 'service detail',
      page_type: 'service detail',
      pellio_category: GA_LOG_EVENT_VELMO_CATEGORY.HOMECARE,
    },
  },
];
