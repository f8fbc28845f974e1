/*
 * Joins the route lists of the features into the one list from which the root navigation is built.
 * `Splash` comes first because the first entry is the first screen, and it is imported directly,
 * whereas the module of `TabBar` is loaded when its `screen` function is called. The whole list
 * passes through `addTextBundles`, so a route added outside that call misses this step. Whether
 * the routes for test builds are included is decided once, when this module runs. Some pages are
 * also registered in tabs, and their entries here let them open above the tabs.
 */
import { landingPageRoute } from '@/app/container/htmlLandingPage/routes';
import { testBuildRoutes } from '@/app/container/testBuild/routes';
import { Splash } from '@/app/splash/Splash';
import type { ScreenViewParams } from '@/base/navigation/routes';
import { helpScreens } from '@/features/account/help/routes';
import { notificationSetting } from '@/features/account/settings/routes';
import { documentScreens } from '@/features/appointments/documents/routes';
import { appointmentScreens } from '@/features/appointments/routes';
import { checkoutScreens } from '@/features/booking/checkout/routes';
import { instantScreens } from '@/features/booking/instant/routes';
import { programmeCheckout } from '@/features/booking/programme/routes';
import { quickBookingScreens } from '@/features/booking/quick/routes';
import { bookingScreens } from '@/features/booking/routes';
import { cardScreens } from '@/features/cards/routes';
import { landingPage } from '@/features/content/routes';
import { viewerScreens } from '@/features/documents/routes';
import { breathingScreens } from '@/features/health/breathing/routes';
import { notificationScreens } from '@/features/health/notifications/routes';
import { healthScreens } from '@/features/health/profile/routes';
import { readingScreens } from '@/features/health/readings/routes';
import { recordsPage, reportScreens } from '@/features/health/records/routes';
import { firstScreens } from '@/features/home/routes';
import { careFailedScreen, careScreens } from '@/features/homecare/routes';
import { loyaltyScreens } from '@/features/loyalty/routes';
import { packageScreens, partnerScreens } from '@/features/packages/routes';
import { memberScreens } from '@/features/person/family/routes';
import { profileScreens } from '@/features/person/profile/routes';
import { loginRoutes } from '@/features/person/signIn/routes';
import { advisorScreens } from '@/features/pharmacy/advisor/routes';
import { savedProductsPage } from '@/features/pharmacy/cart/routes';
import { shopScreens, shopWindows } from '@/features/pharmacy/catalogue/routes';
import { shopCheckoutScreens } from '@/features/pharmacy/checkout/routes';
import { orderScreens } from '@/features/pharmacy/orders/routes';
import { prescriptionScreens } from '@/features/pharmacy/prescriptions/routes';
import { productScreens } from '@/features/pharmacy/routes';
import { placesRoutes } from '@/features/places/routes';
import { programmeScreens, weightScreens } from '@/features/programmes/routes';
import { searchScreens } from '@/features/search/routes';
import { isProductionBuild } from '@/server/network/environment';
import { doctorScreens } from './doctorScreens';
import { addTextBundles } from './texts/features';

/**
 * Merges these two routes into the `Routes` interface of the navigation module, which gives their
 * names and parameters to code that is typed by it. This exists only for the compiler: an entry
 * here registers no screen, and an entry in `screens` declares no type, so a new route needs both.
 */
declare module '@/base/navigation/routes' {
  interface Routes {
    Splash: ScreenViewParams;
    /**
     * The tab bar can be opened without parameters. With them, `screen` names the page to show
     * inside it and `params` are meant for that page, so `{ screen: 'Cart' }` leads to the cart.
     * As `screen` is a plain string, the compiler doesn't notice a misspelt name.
     */
    TabBar: { screen?: string; params?: object } | undefined;
  }
}

/** All routes of the root navigation, the first screen first. A feature adds the screens of its `routes.ts`. */
export const screens = addTextBundles([
  {
    name: 'Splash',
    component: Splash,
    initialParams: { screen_name: 'splash', page_type: 'splash page' },
  },
  { name: 'TabBar', screen: async () => (await import('./tabs')).TabBar },
  ...firstScreens,
  ...loginRoutes,
  ...placesRoutes,
  ...appointmentScreens,
  ...documentScreens,
  ...viewerScreens,
  ...profileScreens,
  ...memberScreens,
  ...cardScreens,
  ...doctorScreens,
  ...bookingScreens,
  ...quickBookingScreens,
  ...instantScreens,
  ...careScreens,
  ...packageScreens,
  ...partnerScreens,
  ...programmeScreens,
  ...searchScreens,
  ...weightScreens,
  ...helpScreens,
  ...notificationScreens,
  notificationSetting,
  ...healthScreens,
  ...readingScreens,
  ...reportScreens,
  ...breathingScreens,
  ...loyaltyScreens,
  ...productScreens,
  ...shopScreens,
  ...shopWindows,
  savedProductsPage,
  ...shopCheckoutScreens,
  ...orderScreens,
  ...prescriptionScreens,
  ...advisorScreens,
  ...checkoutScreens,
  ...programmeCheckout,
  landingPageRoute,
  // This page is in the home tab, too. Here it opens over the pages of the other tabs.
  landingPage,
  // These two are in tabs as well.
  recordsPage,
  careFailedScreen,
  ...(isProductionBuild() ? [] : testBuildRoutes),
]);
