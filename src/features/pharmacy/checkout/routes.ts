import type { EndedPayment } from '@/base/analytics/events/pharmacyOrder';
import { GA_LOG_EVENT_VELMO_CATEGORY } from '@/base/analytics/names/pharmacyNames';
import type { ScreenEntry } from '@/base/navigation/createStack';
import type { ScreenViewParams } from '@/base/navigation/routes';
import type { CheckoutParams, OrderPlacedParams } from './logic/order';

declare module '@/base/navigation/routes' {
  interface Routes {
    EPharmacyCheckout: CheckoutParams | undefined;
    AEOrderFailed: (ScreenViewParams & { analyticsData?: EndedPayment }) | undefined;
    OrderPlaced: OrderPlacedParams;
  }
}

const pellio_category = GA_LOG_EVENT_VELMO_CATEGORY.EPHARMACY;

export const shopCheckoutScreens: readonly ScreenEntry[] = [
  {
    name: 'EPharmacyCheckout',
    getContentId: ({ cartId }) => cartId,
    screen: async () => (await import('./screens/EPharmacyCheckout')).EPharmacyCheckout,
    initialParams: { screen_name: 'pharmacy checkout', page_type: 'checkout page', pellio_category },
  },
  {
    name: 'AEOrderFailed',
    screen: async () => (await import('./screens/OrderFailed')).OrderFailed,
    initialParams: { screen_name: 'order failed', page_type: 'checkout page', pellio_category },
  },
];

/** This screen is part of the home tab, so that its back button leads home. */
export const orderPlacedScreens: readonly ScreenEntry[] = [
  { name: 'OrderPlaced', screen: async () => (await import('./screens/OrderPlaced')).OrderPlaced },
];
