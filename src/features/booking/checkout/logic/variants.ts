import type { Appointment } from 'fhir/r4';
import { GA_APPOINTMENTS } from '@/base/analytics/names/appointmentEvents';
import { GA_EVENT_SCREEN_NAMES } from '@/base/analytics/names/eventScreens';
import { GA_EVENT_PAGE_TYPE } from '@/base/analytics/names/pageTypes';
import { GA_SCREEN_VIEW } from '@/base/analytics/names/screenViews';
import { navigationRef } from '@/base/navigation/ref';
import { getLocalizedText } from '@/base/texts/text';
import { informationToast } from '@/server/network/toasts';
import type { CheckoutParams } from './params';
import type { buildPaymentOptions } from './paymentOptions';
import { visits } from './visits';

/** What tells one checkout from another. All else they do alike. */
export interface CheckoutVariant {
  /** The appointment stands already, and is only paid. */
  isBooked: boolean;
  /** The kind of appointment, as the server calls it. */
  appointmentCategory: string;
  /** In reports: the kind of booking, also where it was refused, and the screen by both of its names. */
  bookingType: string;
  refusedType: string;
  screenName: string;
  pageType: string;
  /** Whose time was taken goes back for another doctor. Otherwise they choose another time of the same one. */
  findAnotherDoctor?: () => void;
  /** What the doctor prescribes is brought home in any case: without an address nothing is booked. */
  bringsMedicines?: boolean;
  /** The ways to pay, where they aren't those of other visits. */
  offer?: typeof buildPaymentOptions;
  purchase: typeof visits;
  reports?: {
    booking: (appointment: Appointment, method: string, params: CheckoutParams) => void;
    payment: (appointment: Appointment, method: string, isPaid: boolean) => void;
  };
}

/** For a time that was chosen at a doctor. */
export const regular: CheckoutVariant = {
  isBooked: false,
  appointmentCategory: 'regularBooking',
  bookingType: GA_APPOINTMENTS.BOOKING_TYPE,
  refusedType: 'Standard Booking',
  screenName: GA_EVENT_SCREEN_NAMES.APPOINTMENT_CHECKOUT,
  pageType: GA_EVENT_PAGE_TYPE.APPOINTMENT_CHECKOUT,
  purchase: visits,
};

/** For an appointment whose payment was left for later, or has failed. */
export const payNow: CheckoutVariant = { ...regular, isBooked: true };

/** For the next time of a doctor, booked from the list of those who are free soonest. */
export const quick: CheckoutVariant = {
  ...regular,
  appointmentCategory: 'quickBooking',
  refusedType: 'Quick Booking ',
  screenName: GA_EVENT_SCREEN_NAMES.QUICKBOOKING_CHECKOUT,
  pageType: GA_EVENT_PAGE_TYPE.QUICKBOOKING_CHECKOUT,
};

/** For the general practitioner who is free now. */
export const instant: CheckoutVariant = {
  ...regular,
  appointmentCategory: 'instantGP',
  bookingType: GA_APPOINTMENTS.INSTANT_BOOKING_TYPE,
  refusedType: GA_APPOINTMENTS.INSTANT_BOOKING_TYPE,
  screenName: GA_SCREEN_VIEW.INSTANTGP_CHECKOUT,
  pageType: GA_SCREEN_VIEW.CHECKOUT_PAGE,
  findAnotherDoctor() {
    informationToast(getLocalizedText('Checkout.DODDoctorChangeError'));
    navigationRef.navigate('InformationView', undefined, { pop: true });
  },
};
