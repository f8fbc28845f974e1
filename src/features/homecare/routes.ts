import { GA_LOG_EVENT_VELMO_CATEGORY } from '@/base/analytics/names/pharmacyNames';
import type { ScreenEntry } from '@/base/navigation/createStack';
import type { ScreenViewParams } from '@/base/navigation/routes';
import type { PaymentResult } from '@/features/payment/shared/purchaseAdapter';
import type { HomecareBooking } from './data/bookingRecord';
import type { HomecareSlotGroup } from './data/cart';
import type { CareVisits } from './logic/readVisits';
import type { ServiceDetailsParams, ServiceListParams } from './params';

declare module '@/base/navigation/routes' {
  interface Routes {
    ServiceDetails: ScreenViewParams & ServiceDetailsParams;
    ServiceAndPackageList: (ScreenViewParams & ServiceListParams) | undefined;
    /** The results are filtered like the list with this `title`. */
    HomecareSearch: { search?: string; title?: string } | undefined;
    /** Opens with the category of this name. */
    Explore: (ScreenViewParams & { servicesCategories?: string; headerTitle?: string }) | undefined;
    HCCart: ScreenViewParams | undefined;
    /** The visits into which the cart is divided, and the ids of services that aren't offered at the address. */
    MultiDateCart: { multiSlotsData: readonly HomecareSlotGroup[]; disableServices: readonly string[] };
    /** The id under which the chosen times are held. */
    HomecareCheckout: ScreenViewParams & {
      tempID: string;
      requestDigest?: string;
      referrer_page?: string;
      /** Tells the cart of a page outside this repository that the times are no longer held. */
      refreshScreen?: (isLost: boolean) => void;
    };
    PaymentScreen: { appointmentData: HomecareBooking };
    BookingConfirmation: {
      bookingId: string;
      end?: PaymentResult['end'];
      /** The visits that were paid. */
      paidVisits?: CareVisits;
      showSaveCardPopup?: boolean;
      savedCardResponse?: unknown;
    };
    /** Pages outside this repository open this screen after payments that the app doesn't know. */
    OrderFailed:
      | { end: PaymentResult['end']; paidVisits: CareVisits }
      | { isOrderFailed?: boolean; referrer_page?: string }
      | undefined;
    HomecareAppointmentDetails: ScreenViewParams & {
      id: string;
      selectedAppoinmentType?: string;
      orderType?: string;
      /** The visit to which the screen scrolls, by its id or by the name of its service. By default the next one. */
      consignmentId?: string;
      serviceName?: string;
      /** The booking was opened from a list of packages. */
      isFromPackageListing?: boolean;
    };
    /** The visit that is to be moved: by its id, or by its index in the booking as it was first read. */
    RescheduleHomecareAppointment: { bookingID: string; itemIndex?: number; consignmentId?: string };
    PastCareVisits: undefined;
    /** Without a booking the screen asks about the last visit. */
    CareFeedback: { bookingId?: string } | undefined;
  }
}

const pellio_category = GA_LOG_EVENT_VELMO_CATEGORY.HOMECARE;

/** The screens of care at home, from the search for a service to the visit itself. */
export const careScreens: readonly ScreenEntry[] = [
  {
    name: 'ServiceDetails',
    getContentId: ({ HISId }) => HISId,
    screen: async () => (await import('./catalogue/screens/ServiceDetails')).ServiceDetails,
    initialParams: { screen_name: 'service detail', page_type: 'service detail', pellio_category },
  },
  {
    name: 'ServiceAndPackageList',
    getContentId: ({ title, type, categoryId, search }) => [title, type, categoryId, search].join(),
    screen: async () => (await import('./catalogue/screens/ServiceList')).ServiceList,
    initialParams: { screen_name: 'service list', page_type: 'product listing page', pellio_category },
  },
  {
    name: 'HomecareSearch',
    screen: async () => (await import('./catalogue/screens/HomecareSearch')).HomecareSearch,
  },
  {
    name: 'Explore',
    screen: async () => (await import('./catalogue/screens/Explore')).Explore,
    initialParams: { screen_name: 'explore', page_type: 'category page', pellio_category },
  },
  {
    name: 'HCCart',
    screen: async () => (await import('./cart/screens/CareCart')).CareCart,
    initialParams: { screen_name: 'homecare cart', page_type: 'cart page', pellio_category },
  },
  {
    name: 'MultiDateCart',
    screen: async () => (await import('./cart/screens/SeparateVisits')).SeparateVisits,
  },
  {
    name: 'HomecareCheckout',
    getContentId: ({ tempID }) => tempID,
    screen: async () => (await import('./checkout/screens/CareCheckout')).CareCheckout,
    initialParams: { screen_name: 'homecare checkout', page_type: 'checkout page', pellio_category },
  },
  {
    name: 'PaymentScreen',
    getContentId: ({ appointmentData }) => appointmentData?.bookingId,
    screen: async () => (await import('./checkout/screens/PayForVisits')).PayForVisits,
  },
  {
    name: 'HomecareAppointmentDetails',
    getContentId: ({ id }) => id,
    screen: async () => (await import('./visits/screens/BookingDetails')).BookingDetails,
    initialParams: {
      screen_name: 'homecare appointment detail',
      page_type: 'appointment detail page',
      pellio_category,
    },
  },
  {
    name: 'RescheduleHomecareAppointment',
    getContentId: ({ bookingID, itemIndex = 0, consignmentId = itemIndex }) =>
      `${bookingID} ${consignmentId}`,
    screen: async () => (await import('./visits/screens/MoveVisit')).MoveVisit,
  },
  {
    name: 'PastCareVisits',
    screen: async () => (await import('./visits/screens/PastVisits')).PastVisits,
  },
  {
    name: 'CareFeedback',
    screen: async () => (await import('./visits/screens/CareFeedback')).CareFeedback,
  },
];

/** Pages outside this repository open this screen over their checkout. */
export const careFailedScreen: ScreenEntry = {
  name: 'OrderFailed',
  screen: async () => (await import('./checkout/screens/NotBooked')).NotBooked,
};

/** These screens are in the home tab, so that going back from them leads home. */
export const careResultScreens: readonly ScreenEntry[] = [
  {
    name: 'BookingConfirmation',
    screen: async () => (await import('./checkout/screens/BookingConfirmation')).BookingConfirmation,
  },
  careFailedScreen,
];
