import { store } from '@/base/store/handle';
import { getAppointmentApiListV2 } from '@/features/appointments/data/packageBookings';
import { useQuery } from '@/server/network/useQuery';
import { sendRequest } from '@/server/network/wrapper';
import type { PackageAppointment } from '../../data/types';
import { idOf } from './partnerPackage';

type Booking = Pick<PackageAppointment, 'id' | 'booking_id'>;

/**
 * Whose a booking is. Its record doesn't say that, but each member of the family has a list of their own. The one that
 * has it is enough, whatever becomes of the others.
 */
export const patientOf = (booking: Booking) =>
  new Promise<string | undefined>((resolve, reject) => {
    const { userProfileList } = store.getState().userReducer.loggedInUser;
    const lists = userProfileList.map(async ({ resource }) => {
      const params = { user_id: resource.id ?? '' };
      const booked = await sendRequest(getAppointmentApiListV2, { params, showLoader: false });
      if (booked.some(one => idOf(one) === idOf(booking))) resolve(params.user_id);
    });
    void Promise.allSettled(lists).then(ends => {
      const failed = ends.find(({ status }) => status === 'rejected');
      if (failed) reject((failed as PromiseRejectedResult).reason);
      else resolve(undefined);
    });
  });

/** The same for a page. `known` is whom it was opened for; links don't say that. */
export function usePatientOf(booking?: Booking, known?: string) {
  const { data, ...read } = useQuery(booking && !known ? { id: idOf(booking) } : null, patientOf);
  return { ...read, patientId: known ?? data };
}
export type PatientOf = ReturnType<typeof usePatientOf>;
