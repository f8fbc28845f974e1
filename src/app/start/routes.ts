import { landingPageRoute } from '@/app/container/htmlLandingPage/routes';
import { testBuildRoutes } from '@/app/container/testBuild/routes';
import type { ScreenEntry } from '@/base/navigation/createStack';
import type { Reported } from '@/base/navigation/routes';
import { isProductionBuild } from '@/server/network/environment';
import { Splash } from '@/app/splash/Splash';
import { instantScreens } from '@/features/booking/instant/routes';
import { programmeCheckout } from '@/features/booking/programme/routes';
import { quickBookingScreens } from '@/features/booking/quick/routes';
import { bookingScreens } from '@/features/booking/routes';
import { landingPage } from '@/features/content/routes';
import { documentScreens } from '@/features/appointments/documents/routes';
import { viewerScreens } from '@/features/documents/routes';
import { appointmentScreens } from '@/features/appointments/routes';
import { checkoutScreens } from '@/features/booking/checkout/routes';
import { firstScreens } from '@/features/home/routes';
import { cardScreens } from '@/features/cards/routes';
import { memberScreens } from '@/features/person/family/routes';
import { loginRoutes } from '@/features/person/signIn/routes';
import { searchScreens } from '@/features/search/routes';
import { notificationScreens } from '@/features/health/notifications/routes';
import { healthScreens } from '@/features/health/profile/routes';
import { readingScreens } from '@/features/health/readings/routes';
import { shopScreens } from '@/features/pharmacy/catalogue/routes';
import { productScreens } from '@/features/pharmacy/routes';
import { placesRoutes } from '@/features/places/routes';
import { programmeScreens, weightScreens } from '@/features/programmes/routes';
import { helpScreens } from '@/features/account/help/routes';
import { profileScreens } from '@/features/person/profile/routes';
import { doctorScreens } from './doctorScreens';
import { checkoutTexts, contentTexts, healthTexts, shopTexts, withTexts } from './texts/features';

declare module '@/base/navigation/routes' {
  interface Routes {
    Splash: Reported;
    TabBar: { screen?: string; params?: object } | undefined;
  }
}

/** All routes of the root navigation, the first screen first. A feature adds the screens of its `routes.ts`. */
export const screens: readonly ScreenEntry[] = [
  {
    name: 'Splash',
    component: Splash,
    initialParams: { screen_name: 'splash', page_type: 'splash page' },
  },
  { name: 'TabBar', screen: async () => (await import('./tabs')).TabBar },
  ...firstScreens,
  ...withTexts(['signIn', 'account'], loginRoutes),
  ...withTexts(['places'], placesRoutes),
  ...withTexts(
    ['appointments', 'appointmentDocuments', 'booking', 'family', 'account', 'health', 'payment'],
    appointmentScreens,
  ),
  ...withTexts(
    ['appointmentDocuments', 'appointments', 'account', 'health'],
    [...documentScreens, ...viewerScreens],
  ),
  ...withTexts(['account', 'family'], profileScreens),
  ...withTexts(['account', 'family', 'cards'], memberScreens),
  ...withTexts(['cards', 'account', 'family', 'help'], cardScreens),
  ...doctorScreens,
  ...withTexts(
    ['booking', 'doctorCards', 'account', 'family', 'content'],
    [...bookingScreens, ...quickBookingScreens, ...instantScreens],
  ),
  ...withTexts(['programmes', 'health', 'healthCards', 'reports'], programmeScreens),
  ...withTexts(
    ['doctorSearch', 'doctorCards', 'booking', 'packageCards', 'products', 'reports'],
    searchScreens,
  ),
  ...withTexts(['programmes', 'appointments', 'family', 'cards', 'products'], weightScreens),
  ...withTexts(['help', 'account'], helpScreens),
  ...withTexts(['notifications'], notificationScreens),
  ...withTexts(healthTexts, [...healthScreens, ...readingScreens]),
  ...withTexts(shopTexts, [...productScreens, ...shopScreens]),
  ...withTexts(checkoutTexts, [...checkoutScreens, ...programmeCheckout]),
  landingPageRoute,
  // In the home tab too. Here it lies over the page of another tab on which it was opened.
  ...withTexts(contentTexts, [landingPage]),
  ...(isProductionBuild() ? [] : testBuildRoutes),
];
