/*
 * Registers the cart and the list of saved products as screens, and adds the params that they
 * accept to the app's common Routes type. The name in an entry has to match its key in Routes,
 * since navigation and the types both refer to a screen by that name.
 */
import {
  GA_EVENT_SCREEN_NAMES_EPHARMACY,
  GA_LOG_EVENT_VELMO_CATEGORY,
} from '@/base/analytics/names/pharmacyNames';
import type { ScreenEntry } from '@/base/navigation/createStack';
import type { ScreenViewParams } from '@/base/navigation/routes';

interface CartParams extends ScreenViewParams {
  /** After a doctor's visit: whether the medicines were prescribed. */
  isDoctorIntentGiven?: boolean;
}

declare module '@/base/navigation/routes' {
  interface Routes {
    /** The tab and its screen share the name, as those of the account do. */
    Cart: (CartParams & { screen?: string; params?: CartParams }) | undefined;
    MyShoppingList: (ScreenViewParams & { referrer_page?: string }) | undefined;
  }
}

export const cartPage: ScreenEntry = {
  name: 'Cart',
  // The import runs when this function is called, so the code of the cart isn't loaded together
  // with the routes.
  screen: async () => (await import('./screens/MyCart')).MyCart,
  initialParams: {
    screen_name: GA_EVENT_SCREEN_NAMES_EPHARMACY.MY_CART_DETAILS,
    page_type: 'cart page',
    pellio_category: GA_LOG_EVENT_VELMO_CATEGORY.EPHARMACY,
  },
};

export const savedProductsPage: ScreenEntry = {
  name: 'MyShoppingList',
  screen: async () => (await import('./screens/MyShoppingList')).MyShoppingList,
  initialParams: {
    screen_name: 'wishlist shopping',
    page_type: 'wishlist page',
    pellio_category: GA_LOG_EVENT_VELMO_CATEGORY.EPHARMACY,
  },
};
