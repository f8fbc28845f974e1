import { store } from '@/base/store/handle';
import { UserManager } from '@/base/store/singletons/userManager';
import { sessionCreators, slotDetailsSelector } from '@/base/store/slices/session';
import { navigationRef } from '@/base/navigation/ref';
import type { CmsDoctorAttributes } from '@/features/doctors/data/types';
import type { Journey } from '@/server/session/journeys';
import type { Routes } from '@/base/navigation/routes';
import type { SlotChoice } from './choice';
import type { Visit } from './soonestVisit';

/** Which kind of booking a guest has left for the sign-in. */
export const CACHED_APPOINTMENT_JOURNERY = {
  REGULAR_BOOKING: 'REGULAR_BOOKING',
  QUICK_BOOK: 'QUICK_BOOK',
} as const;

/** What somebody had chosen when the sign-in came in between. */
export interface LeftBooking {
  cachedAppointmentJourney: string;
  doctorId: string;
  doctorDetails: CmsDoctorAttributes;
  slotData?: SlotChoice;
  /** What was chosen in each mode. */
  cachedSlotArray: SlotChoice[];
}

const record = () => slotDetailsSelector()(store.getState()) as Partial<LeftBooking> | undefined;

function keep(journey: keyof typeof CACHED_APPOINTMENT_JOURNERY, left: object) {
  UserManager.getInstance().setInCachingFlow(true);
  store.dispatch(sessionCreators.setAppointmentSlotDetails({ ...left, cachedAppointmentJourney: journey }));
}
export const leaveBooking = (left: Omit<LeftBooking, 'cachedAppointmentJourney'>) =>
  keep('REGULAR_BOOKING', left);

/** A time that a guest has touched in the list of those who are free soonest, and what the list was opened with. */
export interface LeftQuickBooking {
  doctorId: string;
  visit: Visit;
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

/** After the sign-in a guest is back at the same doctor, day and time, and the booking goes on from there. */
export const bookingJourney: Journey = {
  isPending: () => !!leftBooking(),
  resume() {
    // The screen that was left lies in front again, if it is still there, and takes its choice up.
    const params = { id: leftBooking()!.doctorId, cachingFlow: true };
    navigationRef.navigate('DoctorBookAppointment', params, { merge: true });
  },
};

/** Back in the list, which goes on to the checkout by itself. Where that time is gone it offers the others. */
export const quickBookingJourney: Journey = {
  isPending: () => !!leftQuickBooking(),
  resume() {
    const { list, visit } = leftQuickBooking()!;
    forgetLeftBooking();
    navigationRef.navigate('QuickBookingDoctorList', { ...list, resumed: visit }, { merge: true });
  },
};
