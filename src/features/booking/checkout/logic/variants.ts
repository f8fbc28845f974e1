import type { Appointment } from 'fhir/r4';
import { GA_APPOINTMENTS } from '@/base/analytics/names/appointmentEvents';
import { GA_EVENT_SCREEN_NAMES } from '@/base/analytics/names/eventScreens';
import { GA_EVENT_PAGE_TYPE } from '@/base/analytics/names/pageTypes';
import { GA_SCREEN_VIEW } from '@/base/analytics/names/screenViews';
import { findNextDoctor } from './nextDoctor';
import type { CheckoutParams } from './params';
import { instantPayments, type buildPaymentOptions } from './paymentOptions';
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
  /** Whose time was taken gets the doctor who is free next. Otherwise they choose another time of the same one. */
  findAnotherDoctor?: (params: CheckoutParams) => Promise<CheckoutParams | undefined>;
  /** The doctors who are free soonest: reports have steps of their own for it. */
  isQuick?: boolean;
  /** What the hospital says of a document is told before it keeps anybody from booking. */
  tellsEveryWarning?: boolean;
  /** The patient is seen now: nothing is left open, neither the fee nor whether the insurance card holds. */
  isAtOnce?: boolean;
  /** What the doctor prescribes is brought home in any case. */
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
  tellsEveryWarning: true,
  isQuick: true,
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
  isAtOnce: true,
  offer: instantPayments,
  findAnotherDoctor: findNextDoctor,
};
