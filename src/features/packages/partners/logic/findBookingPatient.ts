import { store } from '@/base/store/store';
import { getAppointmentApiListV2 } from '@/features/appointments/data/packageBookings';
import { sendRequest } from '@/server/network/sendRequest';
import { useQuery } from '@/server/network/useQuery';
import type { PackageAppointment } from '../../data/types';
import { getBookingId } from './partnerPackageOrder';

type Booking = Pick<PackageAppointment, 'id' | 'booking_id'>;

/**
 * Finds the patient of a booking. The booking's record doesn't name the patient, but each family member has a list of
 * bookings. As soon as one list contains the booking, the other requests don't matter.
 */
export const findBookingPatient = (booking: Booking) =>
  new Promise<string | undefined>((resolve, reject) => {
    const { userProfileList } = store.getState().userReducer.loggedInUser;
    const requests = userProfileList.map(async ({ resource }) => {
      const params = { user_id: resource.id ?? '' };
      const bookings = await sendRequest(getAppointmentApiListV2, { params, showLoader: false });
      if (bookings.some(item => getBookingId(item) === getBookingId(booking))) resolve(params.user_id);
    });
    void Promise.allSettled(requests).then(results => {
      const failed = results.find(({ status }) => status === 'rejected');
      if (failed) reject((failed as PromiseRejectedResult).reason);
      else resolve(undefined);
    });
  });

/**
 * `findBookingPatient` as a hook. Pass `knownPatientId` if the screen was opened for a certain patient. Links don't
 * contain the patient.
 */
export function useBookingPatient(booking?: Booking, knownPatientId?: string) {
  const { data, ...query } = useQuery(
    booking && !knownPatientId ? { id: getBookingId(booking) } : null,
    findBookingPatient,
  );
  return { ...query, patientId: knownPatientId ?? data };
}
export type BookingPatient = ReturnType<typeof useBookingPatient>;
