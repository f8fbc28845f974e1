import { store } from '@/base/store/handle';
import { getAppointmentApiListV2 } from '@/features/appointments/data/packageBookings';
import { useRead } from '@/server/network/useRead';
import { ask } from '@/server/network/wrapper';
import type { PackageAppointment } from '../../data/types';

type Booking = Pick<PackageAppointment, 'id'>;

/** Whose a booking is. Its record doesn't say that, but each member of the family has a list of their own. */
export async function patientOf({ id }: Booking) {
  const lists = store.getState().userReducer.loggedInUser.userProfileList.map(async ({ resource }) => {
    const params = { user_id: resource.id ?? '' };
    const booked = await ask(getAppointmentApiListV2, { params, showLoader: false });
    return booked.some(one => one.id === id) ? params.user_id : [];
  });
  return (await Promise.all(lists)).flat()[0];
}

/** The same for a page. `known` is whom it was opened for; links don't say that. */
export function usePatientOf(booking?: Booking, known?: string) {
  const found = useRead(booking && !known ? { id: booking.id } : null, patientOf);
  return known ?? found.data;
}
