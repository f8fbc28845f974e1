import { currentLanguage } from '@/base/texts/text';
import { defineRequests } from '@/server/network/defineRequests';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { get, type TokenRecord } from '@/server/network/send';
import { recordUrl, queryWithEmptyValues } from '@/server/network/url';

/** A health package that was booked at a partner clinic. */
export interface PackageBooking {
  id: string | number;
  booking_id?: string | number;
  /** Where the package takes place. A booking at the clinic has no time yet. */
  booked_at?: string;
  created_at?: string;
  /** "2026-03-05" and "10:00:00". */
  date?: string;
  start_time?: string;
  end_time?: string;
  flag: string;
  status?: string;
  payment_mode?: string;
  cost_price?: number;
  service_details?: { id?: string; name?: string };
  facility?: { id: string; name?: string };
}

interface BookingList {
  data?: { package_bookings?: PackageBooking[] };
}

/** The list may contain only the times. The package and the clinic are then read from the booking itself. */
async function completeBooking(booking: PackageBooking, token: TokenRecord): Promise<PackageBooking> {
  if (booking.service_details && booking.facility) return booking;
  const id = String(booking.booking_id ?? booking.id);
  const url = recordUrl(EndpointConst.APPOINTMENTS_END_POINT(currentLanguage()), id);
  const { data } = await get<{ data?: object }>(url, token).catch(() => ({ data: {} }));
  return { ...booking, ...data };
}

const packageBookings = defineRequests('homeScreenReducer', {
  getAppointmentApiListV2: {
    command: 'GET_APPOINTMENT_LIST',
    signal: 'GET_APPOINTMENT_LIST_API_V2',
    slot: 'GET_APPOINTMENT_LIST_V2',
    async send({ user_id }: { user_id: string }, token): Promise<BookingList> {
      const url = EndpointConst.APPOINTMENTS_END_POINT(currentLanguage());
      const { data } = await get<BookingList>(
        url + queryWithEmptyValues({ user_id: encodeURIComponent(user_id) }),
        token,
      );
      const bookings = data?.package_bookings ?? [];
      return {
        data: {
          package_bookings: await Promise.all(bookings.map(booking => completeBooking(booking, token))),
        },
      };
    },
    select: ({ data }: BookingList) => data?.package_bookings ?? [],
  },
});

export const { getAppointmentApiListV2 } = packageBookings.commands;
