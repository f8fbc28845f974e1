import type { Appointment } from 'fhir/r4';
import { GA_APPOINTMENTS } from '@/base/analytics/names/appointmentEvents';
import { GA_EVENT_SCREEN_NAMES } from '@/base/analytics/names/eventScreens';
import { GA_EVENT_PAGE_TYPE } from '@/base/analytics/names/pageTypes';
import { GA_SCREEN_VIEW } from '@/base/analytics/names/screenViews';
import { findNextDoctor } from './nextDoctor';
import type { CheckoutParams } from './params';
import { instantPayments, type buildPaymentOptions } from './paymentOptions';
import { visits } from './visits';

/** The differences between the checkouts. */
export interface CheckoutVariant {
  /** The appointment is already booked, and only has to be paid. */
  isBooked: boolean;
  /** The kind of appointment, as the server calls it. */
  appointmentCategory: string;
  /** Names in reports: the kind of booking, the kind of one that was refused, and the two names of the screen. */
  bookingType: string;
  refusedType: string;
  screenName: string;
  pageType: string;
  /** Finds another doctor when the time is taken. Without it the patient chooses another time of the same doctor. */
  findAnotherDoctor?: typeof findNextDoctor;
  /** Booked from the list of the soonest doctors, for which reports have events of their own. */
  isQuick?: boolean;
  /** The hospital's notes about the identity document are shown even when they don't prevent the booking. */
  tellsEveryWarning?: boolean;
  /** An instant visit. Before it is booked the fee has to be known, and the insurance card checked. */
  isAtOnce?: boolean;
  /** The medicines are always delivered. */
  bringsMedicines?: boolean;
  /** The ways to pay, if they differ from those of other visits. */
  offer?: typeof buildPaymentOptions;
  purchase: typeof visits;
  reports?: {
    booking: (appointment: Appointment, method: string, params: CheckoutParams) => void;
    payment: (appointment: Appointment, method: string, isPaid: boolean) => void;
  };
}

/** Booked from a doctor's page. */
export const regular: CheckoutVariant = {
  isBooked: false,
  appointmentCategory: 'regularBooking',
  bookingType: GA_APPOINTMENTS.BOOKING_TYPE,
  refusedType: 'Standard Booking',
  screenName: GA_EVENT_SCREEN_NAMES.APPOINTMENT_CHECKOUT,
  pageType: GA_EVENT_PAGE_TYPE.APPOINTMENT_CHECKOUT,
  purchase: visits,
};

/** For an appointment that is booked but not paid. */
export const payNow: CheckoutVariant = { ...regular, isBooked: true };

/** Booked from the list of the soonest doctors. */
export const quick: CheckoutVariant = {
  ...regular,
  appointmentCategory: 'quickBooking',
  refusedType: 'Quick Booking ',
  tellsEveryWarning: true,
  isQuick: true,
  screenName: GA_EVENT_SCREEN_NAMES.QUICKBOOKING_CHECKOUT,
  pageType: GA_EVENT_PAGE_TYPE.QUICKBOOKING_CHECKOUT,
};

/** An instant visit to the general practitioner who is free now. */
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
