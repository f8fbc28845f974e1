import { GA_LOG_EVENT_VELMO_CATEGORY } from '@/base/analytics/names/pharmacyNames';
import type { ScreenEntry } from '@/base/navigation/createStack';
import type { Reported } from '@/base/navigation/routes';

declare module '@/base/navigation/routes' {
  interface Routes {
    ProductDetails: Reported & { item: { sku: string }; referrer_page?: string };
  }
}

export const productScreens: readonly ScreenEntry[] = [
  {
    name: 'ProductDetails',
    screen: async () => (await import('./screens/ProductDetails')).ProductDetails,
    initialParams: {
      screen_name: 'product details',
      page_type: 'product details page',
      pellio_category: GA_LOG_EVENT_VELMO_CATEGORY.EPHARMACY,
    },
  },
];
