import { CAREVIA_CATEGORY } from '@/base/analytics/names/businessLines';
import { GA_SCREEN_VIEW } from '@/base/analytics/names/screenViews';
import type { ScreenEntry } from '@/base/navigation/createStack';
import type {
  ClinicListParams,
  ClinicSelectionParams,
  MyPackageDetailsParams,
  MyPackagesParams,
  PackageCheckoutParams,
  PackageDetailsParams,
  PackageConfirmationParams,
  PackageListingParams,
  PackageListParams,
  PartnerCheckoutParams,
  PartnerConfirmationParams,
  PartnerPackageParams,
} from './params';

declare module '@/base/navigation/routes' {
  interface Routes {
    PackageList: PackageListParams | undefined;
    PackageDetails: PackageDetailsParams;
    ClinicList: ClinicListParams;
    PackageCheckout: PackageCheckoutParams;
    PackageOrderConfirmation: PackageConfirmationParams;
    MyPackages: MyPackagesParams | undefined;
    MyPackageDetails: MyPackageDetailsParams;
    PackageListing: PackageListingParams | undefined;
    PackageDetail: PartnerPackageParams;
    ClinicSelectionScreen: ClinicSelectionParams | undefined;
    PackagesCheckoutScreen: PartnerCheckoutParams;
    PackageBookingConfirmation: PartnerConfirmationParams;
    PackageBookingFailedScreen: { onBackPress?: () => void } | undefined;
    PackageAppointmentDetails: PartnerPackageParams;
  }
}

const analyticsParams = {
  page_type: GA_SCREEN_VIEW.PACKAGE_PAGE,
  pellio_category: GA_SCREEN_VIEW.DOCTOR_CONSULT,
};

/** This screen is also in the home tab, where links open it above the home page. */
export const packageList: ScreenEntry = {
  name: 'PackageList',
  getContentId: ({ categoryParam }) => categoryParam,
  screen: async () => (await import('./catalogue/screens/PackageList')).PackageList,
  initialParams: { screen_name: 'package listing', ...analyticsParams },
};

/** This screen is in the home tab, so that going back leads home. */
export const packageConfirmation: ScreenEntry = {
  name: 'PackageOrderConfirmation',
  screen: async () => (await import('./checkout/screens/PackageOrderConfirmation')).PackageOrderConfirmation,
};

/** The screens of our own packages, from the list to the payment. */
export const packageScreens: readonly ScreenEntry[] = [
  packageList,
  {
    name: 'PackageDetails',
    getContentId: ({ packageId }) => packageId,
    screen: async () => (await import('./catalogue/screens/PackageDetails')).PackageDetails,
    initialParams: analyticsParams,
  },
  {
    name: 'ClinicList',
    screen: async () => (await import('./catalogue/screens/ClinicList')).ClinicList,
    initialParams: { screen_name: GA_SCREEN_VIEW.PACKAGE_CLINIC_DETAIL, ...analyticsParams },
  },
  {
    name: 'PackageCheckout',
    // An order for one patient or clinic must not be paid on the checkout of another.
    getContentId: ({ packageDetails, userId, clinicDetails }) =>
      [packageDetails?.packageId, packageDetails?.bookingId, userId, clinicDetails?.facilityId].join(),
    screen: async () => (await import('./checkout/screens/PackageCheckout')).PackageCheckout,
    initialParams: { screen_name: GA_SCREEN_VIEW.PACKAGE_CHECKOUT, ...analyticsParams },
  },
  {
    name: 'MyPackages',
    screen: async () => (await import('./mine/screens/MyPackages')).MyPackages,
    // The screen reports its views itself, once for each tab.
    initialParams: { screen_name: 'my packages listing', should_use_dynamicProps: true, ...analyticsParams },
  },
  {
    name: 'MyPackageDetails',
    getContentId: ({ bookingId }) => bookingId,
    screen: async () => (await import('./mine/screens/MyPackageDetails')).MyPackageDetails,
    initialParams: { screen_name: GA_SCREEN_VIEW.MY_PACKAGE_DETAILS, ...analyticsParams },
  },
];

const getPartnerAnalyticsParams = (screen_name: string, page_type: string) => ({
  screen_name,
  page_type,
  ...CAREVIA_CATEGORY,
});

/** This screen is in the home tab, so that going back leads home. */
export const partnerConfirmation: ScreenEntry = {
  name: 'PackageBookingConfirmation',
  screen: async () =>
    (await import('./partners/screens/PackageBookingConfirmation')).PackageBookingConfirmation,
  initialParams: getPartnerAnalyticsParams('package booking confirmation', 'package booking confirmation'),
};

/** The screens of the partner's packages, from the list to the booking. */
export const partnerScreens: readonly ScreenEntry[] = [
  {
    name: 'PackageListing',
    getContentId: ({ id, category, search }) => [id, category, search].join(),
    screen: async () => (await import('./partners/screens/PackageListing')).PackageListing,
    initialParams: getPartnerAnalyticsParams('package listing', 'package listing page'),
  },
  {
    name: 'PackageDetail',
    getContentId: ({ id }) => id,
    screen: async () => (await import('./partners/screens/PackageDetail')).PackageDetail,
    initialParams: {
      should_use_dynamicProps: true,
      ...getPartnerAnalyticsParams('', 'package details page'),
    },
  },
  {
    name: 'ClinicSelectionScreen',
    screen: async () => (await import('./partners/screens/ClinicSelection')).ClinicSelection,
    initialParams: getPartnerAnalyticsParams('package clinic selection', 'package details page'),
  },
  {
    name: 'PackagesCheckoutScreen',
    getContentId: ({ package: offer, booked, profileId, selectedClinic }) =>
      [offer?.id, booked?.id, profileId, selectedClinic?.id].join(),
    screen: async () => (await import('./partners/screens/PackagesCheckout')).PackagesCheckout,
    initialParams: getPartnerAnalyticsParams('package checkout', 'package checkout page'),
  },
  {
    name: 'PackageBookingFailedScreen',
    screen: async () => (await import('./partners/screens/PackageBookingFailed')).PackageBookingFailed,
  },
  {
    name: 'PackageAppointmentDetails',
    getContentId: ({ id }) => id,
    screen: async () =>
      (await import('./partners/screens/PackageAppointmentDetails')).PackageAppointmentDetails,
    initialParams: getPartnerAnalyticsParams('package appointment detail', 'package appointment detail'),
  },
];
