import { store } from '@/base/store/handle';
import { UserManager } from '@/base/store/singletons/userManager';
import { sessionCreators, slotDetailsSelector } from '@/base/store/slices/session';
import { navigationRef } from '@/base/navigation/ref';
import type { CmsDoctorAttributes } from '@/features/doctors/data/types';
import type { Journey } from '@/server/session/journeys';
import type { Routes } from '@/base/navigation/routes';
import type { StoredBooking } from '../logic/goOnStored';
import type { ToldRefusal } from './bookingFailure';
import type { SlotChoice } from './choice';
import type { FreeVisit } from './soonestVisit';

/** The kind of booking that a guest has begun before the sign-in. */
export const CACHED_APPOINTMENT_JOURNERY = {
  REGULAR_BOOKING: 'REGULAR_BOOKING',
  QUICK_BOOK: 'QUICK_BOOK',
} as const;

/**
 * Where such a booking goes on.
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
export interface LeftBooking {
  cachedAppointmentJourney: string;
  doctorId: string;
  doctorDetails: CmsDoctorAttributes;
  slotData?: SlotChoice;
  /** The chosen time of each mode. */
  cachedSlotArray: SlotChoice[];
  /** Why the hospital has refused it meanwhile. */
  errorObj?: ToldRefusal;
}

const record = () => slotDetailsSelector()(store.getState()) as Partial<LeftBooking> | undefined;

function keep(journey: keyof typeof CACHED_APPOINTMENT_JOURNERY, left: object) {
  UserManager.getInstance().setInCachingFlow(true);
  store.dispatch(sessionCreators.setAppointmentSlotDetails({ ...left, cachedAppointmentJourney: journey }));
}
export const leaveBooking = (left: Omit<LeftBooking, 'cachedAppointmentJourney'>) =>
  keep('REGULAR_BOOKING', left);

/** The time that a guest has touched in the list of the soonest doctors, and the parameters of that list. */
export interface LeftQuickBooking {
  doctorId: string;
  visit: FreeVisit;
  list: Routes['QuickBookingDoctorList'];
}
export const leaveQuickBooking = (left: LeftQuickBooking) => keep('QUICK_BOOK', left);

export function forgetLeftBooking() {
  UserManager.getInstance().setInCachingFlow(false);
  store.dispatch(sessionCreators.setAppointmentSlotDetails({}));
}

export function leftQuickBooking() {
  const left = record();
  const isOurs = left?.cachedAppointmentJourney === CACHED_APPOINTMENT_JOURNERY.QUICK_BOOK;
  return isOurs ? (left as unknown as LeftQuickBooking) : undefined;
}

export function leftBooking(doctorId?: string) {
  const left = record();
  const isOurs = left?.cachedAppointmentJourney === CACHED_APPOINTMENT_JOURNERY.REGULAR_BOOKING;
  return isOurs && left.doctorId && (!doctorId || left.doctorId === doctorId)
    ? (left as LeftBooking)
    : undefined;
}

/** Pages outside this repository store more, and other things. How that goes on is loaded when somebody has it. */
const storedElsewhere = () => import('../logic/goOnStored');

/** After the sign-in, opens the same doctor with the same day and time, and continues the booking. */
export const bookingJourney: Journey = {
  isPending: () => !!leftBooking(),
  async resume() {
    const left: StoredBooking = leftBooking()!;
    if (left.navigationScreen === NAVIGATION_STACK_REGULAR_BOOK.DOCTOR_BOOK_CHECKOUT && left.navData) {
      const { goOnToCheckout } = await storedElsewhere();
      forgetLeftBooking();
      return goOnToCheckout(left);
    }
    // If the doctor's page is still open, it comes to the front and resumes its choice.
    const params = { id: leftBooking()!.doctorId, cachingFlow: true, profileId: undefined };
    navigationRef.navigate('DoctorBookAppointment', params, { merge: true });
  },
};

/** After the sign-in, opens the list again, which continues to the checkout. If the time is gone, it offers others. */
export const quickBookingJourney: Journey = {
  isPending: () => !!leftQuickBooking(),
  async resume() {
    const left = leftQuickBooking()!;
    const elsewhere = left.list ? undefined : await storedElsewhere();
    forgetLeftBooking();
    if (elsewhere) return elsewhere.goOnQuickly(left as StoredBooking);
    const { list, visit } = left;
    navigationRef.navigate('QuickBookingDoctorList', { ...list, resumed: visit }, { merge: true });
  },
};
