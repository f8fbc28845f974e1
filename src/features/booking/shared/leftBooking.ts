import { store } from '@/base/store/handle';
import { UserManager } from '@/base/store/singletons/userManager';
import { sessionCreators, slotDetailsSelector } from '@/base/store/slices/session';
import { navigationRef } from '@/base/navigation/ref';
import type { CmsDoctorAttributes } from '@/features/doctors/data/types';
import type { Journey } from '@/server/session/journeys';
import type { SlotChoice } from './choice';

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

export function leaveBooking(left: Omit<LeftBooking, 'cachedAppointmentJourney'>) {
  UserManager.getInstance().setInCachingFlow(true);
  store.dispatch(
    sessionCreators.setAppointmentSlotDetails({
      ...left,
      cachedAppointmentJourney: CACHED_APPOINTMENT_JOURNERY.REGULAR_BOOKING,
    }),
  );
}

export function forgetLeftBooking() {
  UserManager.getInstance().setInCachingFlow(false);
  store.dispatch(sessionCreators.setAppointmentSlotDetails({}));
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
