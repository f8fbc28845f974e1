import { GA_SCREEN_VIEW } from '@/base/analytics/names/screenViews';
import type { ScreenEntry } from '@/base/navigation/createStack';
import type {
  ClinicListParams,
  MyPackageDetailsParams,
  MyPackagesParams,
  PackageCheckoutParams,
  PackageDetailsParams,
  PackageEndParams,
  PackageListParams,
} from './params';

declare module '@/base/navigation/routes' {
  interface Routes {
    PackageList: PackageListParams | undefined;
    PackageDetails: PackageDetailsParams;
    ClinicList: ClinicListParams;
    PackageCheckout: PackageCheckoutParams;
    PackageOrderConfirmation: PackageEndParams;
    MyPackages: MyPackagesParams | undefined;
    MyPackageDetails: MyPackageDetailsParams;
  }
}

const reported = { page_type: GA_SCREEN_VIEW.PACKAGE_PAGE, pellio_category: GA_SCREEN_VIEW.DOCTOR_CONSULT };

/** It lies in the home tab too, where links have the home page below it. */
export const packageList: ScreenEntry = {
  name: 'PackageList',
  screen: async () => (await import('./catalogue/screens/PackageList')).PackageList,
  initialParams: { screen_name: 'package listing', ...reported },
};

/** It lies in the home tab: the way back from it leads home. */
export const packageConfirmation: ScreenEntry = {
  name: 'PackageOrderConfirmation',
  screen: async () => (await import('./checkout/screens/PackageOrderConfirmation')).PackageOrderConfirmation,
};

/** Our own packages, from the list to the payment. */
export const packageScreens: readonly ScreenEntry[] = [
  packageList,
  {
    name: 'PackageDetails',
    screen: async () => (await import('./catalogue/screens/PackageDetails')).PackageDetails,
    initialParams: reported,
  },
  {
    name: 'ClinicList',
    screen: async () => (await import('./catalogue/screens/ClinicList')).ClinicList,
    initialParams: { screen_name: GA_SCREEN_VIEW.PACKAGE_CLINIC_DETAIL, ...reported },
  },
  {
    name: 'PackageCheckout',
    screen: async () => (await import('./checkout/screens/PackageCheckout')).PackageCheckout,
    initialParams: { screen_name: GA_SCREEN_VIEW.PACKAGE_CHECKOUT, ...reported },
  },
  {
    name: 'MyPackages',
    screen: async () => (await import('./mine/screens/MyPackages')).MyPackages,
    initialParams: { screen_name: 'my packages listing', ...reported },
  },
  {
    name: 'MyPackageDetails',
    screen: async () => (await import('./mine/screens/MyPackageDetails')).MyPackageDetails,
    initialParams: { screen_name: GA_SCREEN_VIEW.MY_PACKAGE_DETAILS, ...reported },
  },
];
