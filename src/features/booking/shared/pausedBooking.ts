import { navigationRef } from '@/base/navigation/ref';
import type { Routes } from '@/base/navigation/routes';
import { UserManager } from '@/base/store/singletons/userManager';
import { sessionCreators, slotDetailsSelector } from '@/base/store/slices/session';
import { store } from '@/base/store/store';
import type { CmsDoctorAttributes } from '@/features/doctors/data/types';
import type { Journey } from '@/server/session/journeys';
import type { StoredBooking } from '../logic/resumeStoredBooking';
import type { RefusalMessage } from './bookingFailure';
import type { SlotChoice } from './choice';
import type { BookableVisit } from './soonestVisit';

/** The kind of booking that a guest has started before the sign-in. */
export const CACHED_APPOINTMENT_JOURNERY = {
  REGULAR_BOOKING: 'REGULAR_BOOKING',
  QUICK_BOOK: 'QUICK_BOOK',
} as const;

/**
 * The screen on which such a booking continues.
 * @public
 */
export const NAVIGATION_STACK_REGULAR_BOOK = {
  DOCTOR_BOOK_APPOINTMENT: 'DOCTOR_BOOK_APPOINTMENT',
  DOCTOR_BOOK_CHECKOUT: 'DOCTOR_BOOK_CHECKOUT',
} as const;
/** @public */
export const NAVIGATION_STACK_QUICK_BOOK = {
  QUICK_BOOK: 'QUICK_BOOK',
  QUICK_BOOK_LISTING: 'QUICK_BOOK_LISTING',
  QUICK_BOOK_CHECKOUT: 'QUICK_BOOK_CHECKOUT',
} as const;

/** A guest's choice on a doctor's page, to be resumed after the sign-in. */
export interface PausedBooking {
  cachedAppointmentJourney: string;
  doctorId: string;
  doctorDetails: CmsDoctorAttributes;
  slotData?: SlotChoice;
  /** The chosen time of each mode. */
  cachedSlotArray: SlotChoice[];
  /** The reason why the hospital has refused this booking in the meantime. */
  errorObj?: RefusalMessage;
}

const readStoredBooking = () => slotDetailsSelector()(store.getState()) as Partial<PausedBooking> | undefined;

function storeBooking(journey: keyof typeof CACHED_APPOINTMENT_JOURNERY, booking: object) {
  UserManager.getInstance().setInCachingFlow(true);
  store.dispatch(
    sessionCreators.setAppointmentSlotDetails({ ...booking, cachedAppointmentJourney: journey }),
  );
}
export const pauseBooking = (booking: Omit<PausedBooking, 'cachedAppointmentJourney'>) =>
  storeBooking('REGULAR_BOOKING', booking);

/** The time that a guest has selected in the list of the soonest doctors, and the parameters of that list. */
export interface PausedQuickBooking {
  doctorId: string;
  visit: BookableVisit;
  list: Routes['QuickBookingDoctorList'];
}
export const pauseQuickBooking = (booking: PausedQuickBooking) => storeBooking('QUICK_BOOK', booking);

export function forgetPausedBooking() {
  UserManager.getInstance().setInCachingFlow(false);
  store.dispatch(sessionCreators.setAppointmentSlotDetails({}));
}

export function getPausedQuickBooking() {
  const booking = readStoredBooking();
  const isOurs = booking?.cachedAppointmentJourney === CACHED_APPOINTMENT_JOURNERY.QUICK_BOOK;
  return isOurs ? (booking as unknown as PausedQuickBooking) : undefined;
}

export function getPausedBooking(doctorId?: string) {
  const booking = readStoredBooking();
  const isOurs = booking?.cachedAppointmentJourney === CACHED_APPOINTMENT_JOURNERY.REGULAR_BOOKING;
  return isOurs && booking.doctorId && (!doctorId || booking.doctorId === doctorId)
    ? (booking as PausedBooking)
    : undefined;
}

/** Resumes bookings that pages outside this repository have stored with other fields. Loaded only when needed. */
const loadStoredBookingResumer = () => import('../logic/resumeStoredBooking');

/** After the sign-in, opens the same doctor with the same day and time, and continues the booking. */
export const bookingJourney: Journey = {
  isPending: () => !!getPausedBooking(),
  async resume() {
    const booking: StoredBooking = getPausedBooking()!;
    if (booking.navigationScreen === NAVIGATION_STACK_REGULAR_BOOK.DOCTOR_BOOK_CHECKOUT && booking.navData) {
      const { resumeAtCheckout } = await loadStoredBookingResumer();
      forgetPausedBooking();
      return resumeAtCheckout(booking);
    }
    // If the doctor's page is still open, it comes to the front and resumes its choice.
    const params = { id: getPausedBooking()!.doctorId, cachingFlow: true, profileId: undefined };
    navigationRef.navigate('DoctorBookAppointment', params, { merge: true });
  },
};

/**
 * After the sign-in, opens the list again, which continues to the checkout. If the time is no longer free, the list
 * offers others.
 */
export const quickBookingJourney: Journey = {
  isPending: () => !!getPausedQuickBooking(),
  async resume() {
    const booking = getPausedQuickBooking()!;
    const outsideBookings = booking.list ? undefined : await loadStoredBookingResumer();
    forgetPausedBooking();
    if (outsideBookings) return outsideBookings.resumeQuickBooking(booking as StoredBooking);
    const { list, visit } = booking;
    navigationRef.navigate('QuickBookingDoctorList', { ...list, resumed: visit }, { merge: true });
  },
};
