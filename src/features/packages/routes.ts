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
  PackageEndParams,
  PackageListingParams,
  PackageListParams,
  PartnerCheckoutParams,
  PartnerEndParams,
  PartnerPackageParams,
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
    PackageListing: PackageListingParams | undefined;
    PackageDetail: PartnerPackageParams;
    ClinicSelectionScreen: ClinicSelectionParams | undefined;
    PackagesCheckoutScreen: PartnerCheckoutParams;
    PackageBookingConfirmation: PartnerEndParams;
    PackageBookingFailedScreen: { onBackPress?: () => void } | undefined;
    PackageAppointmentDetails: PartnerPackageParams;
  }
}

const reported = { page_type: GA_SCREEN_VIEW.PACKAGE_PAGE, pellio_category: GA_SCREEN_VIEW.DOCTOR_CONSULT };

/** It lies in the home tab too, where links have the home page below it. */
export const packageList: ScreenEntry = {
  name: 'PackageList',
  getContentId: ({ categoryParam }) => categoryParam,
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
    getContentId: ({ packageId }) => packageId,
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
    // What was ordered for somebody, or at a clinic, isn't paid for another.
    getContentId: ({ packageDetails, userId, clinicDetails }) =>
      [packageDetails?.packageId, packageDetails?.bookingId, userId, clinicDetails?.facilityId].join(),
    screen: async () => (await import('./checkout/screens/PackageCheckout')).PackageCheckout,
    initialParams: { screen_name: GA_SCREEN_VIEW.PACKAGE_CHECKOUT, ...reported },
  },
  {
    name: 'MyPackages',
    screen: async () => (await import('./mine/screens/MyPackages')).MyPackages,
    // The page reports itself, once for each tab.
    initialParams: { screen_name: 'my packages listing', should_use_dynamicProps: true, ...reported },
  },
  {
    name: 'MyPackageDetails',
    getContentId: ({ bookingId }) => bookingId,
    screen: async () => (await import('./mine/screens/MyPackageDetails')).MyPackageDetails,
    initialParams: { screen_name: GA_SCREEN_VIEW.MY_PACKAGE_DETAILS, ...reported },
  },
];

const atPartner = (screen_name: string, page_type: string) => ({
  screen_name,
  page_type,
  ...CAREVIA_CATEGORY,
});

/** Declared in the home tab, so that going back leads home. */
export const partnerConfirmation: ScreenEntry = {
  name: 'PackageBookingConfirmation',
  screen: async () =>
    (await import('./partners/screens/PackageBookingConfirmation')).PackageBookingConfirmation,
  initialParams: atPartner('package booking confirmation', 'package booking confirmation'),
};

/** The partner's packages, from the list to the booking. */
export const partnerScreens: readonly ScreenEntry[] = [
  {
    name: 'PackageListing',
    getContentId: ({ id, category, search }) => [id, category, search].join(),
    screen: async () => (await import('./partners/screens/PackageListing')).PackageListing,
    initialParams: atPartner('package listing', 'package listing page'),
  },
  {
    name: 'PackageDetail',
    getContentId: ({ id }) => id,
    screen: async () => (await import('./partners/screens/PackageDetail')).PackageDetail,
    initialParams: { should_use_dynamicProps: true, ...atPartner('', 'package details page') },
  },
  {
    name: 'ClinicSelectionScreen',
    screen: async () => (await import('./partners/screens/ClinicSelection')).ClinicSelection,
    initialParams: atPartner('package clinic selection', 'package details page'),
  },
  {
    name: 'PackagesCheckoutScreen',
    getContentId: ({ package: offer, booked, profileId, selectedClinic }) =>
      [offer?.id, booked?.id, profileId, selectedClinic?.id].join(),
    screen: async () => (await import('./partners/screens/PackagesCheckout')).PackagesCheckout,
    initialParams: atPartner('package checkout', 'package checkout page'),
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
    initialParams: atPartner('package appointment detail', 'package appointment detail'),
  },
];
