import { languageInUse } from '@/base/texts/text';
import { recordAt, wholeQuery } from '@/server/network/address';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { requests } from '@/server/network/requests';
import { get } from '@/server/network/send';

/** A health package that somebody has booked at a partner's. */
export interface PackageBooking {
  id: string | number;
  booking_id?: string | number;
  /** One that was booked at the clinic has no time of its own. */
  booked_at?: string;
  created_at?: string;
  /** "2026-03-05" and "10:00:00". */
  date?: string;
  start_time?: string;
  end_time?: string;
  flag: string;
  status?: string;
  /** The list needn't say what it is, nor where. */
  service_details?: { name?: string };
  facility?: { name?: string };
}

const packageBookings = requests('homeScreenReducer', {
  getAppointmentApiListV2: {
    command: 'GET_APPOINTMENT_LIST',
    signal: 'GET_APPOINTMENT_LIST_API_V2',
    send: (
      { user_id }: { user_id: string },
      token,
    ): Promise<{ data?: { package_bookings?: PackageBooking[] } }> =>
      get(
        EndpointConst.APPOINTMENTS_END_POINT(languageInUse()) +
          wholeQuery({ user_id: encodeURIComponent(user_id) }),
        token,
      ),
    gives: ({ data }: { data?: { package_bookings?: PackageBooking[] } }) => data?.package_bookings ?? [],
  },
  /** One of them, whole. */
  getPackageBooking: {
    command: 'GET_PACKAGE_BOOKING',
    signal: 'GET_PACKAGE_BOOKING_API',
    serve: 'every',
    send: (id: string, token): Promise<{ data?: Partial<PackageBooking> }> =>
      get(recordAt(EndpointConst.APPOINTMENTS_END_POINT(languageInUse()), id), token),
    gives: ({ data = {} }: { data?: Partial<PackageBooking> }) => data,
  },
});

export const { getAppointmentApiListV2, getPackageBooking } = packageBookings.commands;
