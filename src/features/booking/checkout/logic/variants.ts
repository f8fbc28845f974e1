import type { Appointment } from 'fhir/r4';
import { GA_APPOINTMENTS } from '@/base/analytics/names/appointmentEvents';
import { GA_EVENT_SCREEN_NAMES } from '@/base/analytics/names/eventScreens';
import { GA_EVENT_PAGE_TYPE } from '@/base/analytics/names/pageTypes';
import { GA_SCREEN_VIEW } from '@/base/analytics/names/screenViews';
import { findNextDoctor } from './nextDoctor';
import type { CheckoutParams } from './params';
import { instantPayments, type buildPaymentOptions } from './paymentOptions';
import { visitAdapter } from './visitAdapter';

/** The differences between the checkouts. */
export interface CheckoutVariant {
  /** The appointment is already booked, and only has to be paid. */
  isBooked: boolean;
  /** The kind of appointment, as the server calls it. */
  appointmentCategory: string;
  /** Names in analytics events: the kind of booking, the kind of a refused booking, and the two names of the screen. */
  bookingType: string;
  refusedBookingType: string;
  screenName: string;
  pageType: string;
  /**
   * Finds another doctor when the time is taken. If this is missing, the patient chooses another time of the same
   * doctor.
   */
  findAnotherDoctor?: typeof findNextDoctor;
  /** Booked from the list of the soonest doctors. These bookings have their own analytics events. */
  isQuick?: boolean;
  /** Shows the hospital's notes about the identity document even if they don't prevent the booking. */
  showsAllWarnings?: boolean;
  /** An instant visit. Before it is booked the fee has to be known, and the insurance card checked. */
  isInstant?: boolean;
  /** The medicines are always delivered. */
  deliversMedicines?: boolean;
  /** The payment options, if they differ from those of other visits. */
  getPaymentOptions?: typeof buildPaymentOptions;
  adapter: typeof visitAdapter;
  reports?: {
    booking: (appointment: Appointment, method: string, params: CheckoutParams) => void;
    payment: (appointment: Appointment, method: string, isPaid: boolean) => void;
  };
}

/** Booked from a doctor's page. */
export const regularVariant: CheckoutVariant = {
  isBooked: false,
  appointmentCategory: 'regularBooking',
  bookingType: GA_APPOINTMENTS.BOOKING_TYPE,
  refusedBookingType: 'Standard Booking',
  screenName: GA_EVENT_SCREEN_NAMES.APPOINTMENT_CHECKOUT,
  pageType: GA_EVENT_PAGE_TYPE.APPOINTMENT_CHECKOUT,
  adapter: visitAdapter,
};

/** For an appointment that is booked but not paid. */
export const payNowVariant: CheckoutVariant = { ...regularVariant, isBooked: true };

/** Booked from the list of the soonest doctors. */
export const quickVariant: CheckoutVariant = {
  ...regularVariant,
  appointmentCategory: 'quickBooking',
  refusedBookingType: 'Quick Booking ',
  showsAllWarnings: true,
  isQuick: true,
  screenName: GA_EVENT_SCREEN_NAMES.QUICKBOOKING_CHECKOUT,
  pageType: GA_EVENT_PAGE_TYPE.QUICKBOOKING_CHECKOUT,
};

/** An instant visit to the general practitioner who is free now. */
export const instantVariant: CheckoutVariant = {
  ...regularVariant,
  appointmentCategory: 'instantGP',
  bookingType: GA_APPOINTMENTS.INSTANT_BOOKING_TYPE,
  refusedBookingType: GA_APPOINTMENTS.INSTANT_BOOKING_TYPE,
  screenName: GA_SCREEN_VIEW.INSTANTGP_CHECKOUT,
  pageType: GA_SCREEN_VIEW.CHECKOUT_PAGE,
  isInstant: true,
  getPaymentOptions: instantPayments,
  findAnotherDoctor: findNextDoctor,
};
