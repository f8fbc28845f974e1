import { buildUrlWithoutEmptyValues, recordUrl } from '@/server/network/address';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { defineRequests } from '@/server/network/defineRequests';
import { get, post, put } from '@/server/network/send';
import type { BlockSlotRequest, HomecareBooking } from './bookingRecord';

interface Answer<Content> {
  response?: Content & { error?: string; message?: string };
}

/** A successful answer can contain a refusal. */
const getRefusal = ({ response }: Answer<{}>) => !!response?.error && { response: { error: response.error } };

const booking = (path: string, id: string) => recordUrl(`${EndpointConst.HOMECARE_BOOKING_API}${path}/`, id);
const search = (path: string) => EndpointConst.HOMECARE_SEARCH_API + path;

interface Listed {
  /** The patient's id. */
  id: string;
  limit: number;
  offset: number;
  status?: string;
}
interface Bookings {
  response?: { data?: HomecareBooking[] };
}
const bookingsIn = ({ response }: Bookings) => response?.data ?? [];
const bookingIn = ({ response }: Answer<{ result?: HomecareBooking }>) => response?.result;

/** Requests for holding the times of visits at home, and for the bookings. They belong to the patient. */
export const careBookings = defineRequests('homecare', {
  /** Gives the id under which the times are held for a quarter of an hour. */
  blockSlot: {
    command: 'BLOCK_SLOT',
    slot: 'blockSlot',
    showsLoader: false,
    owner: 'patient',
    send: (wanted: BlockSlotRequest, token): Promise<Answer<{ temporaryBookingId: string }>> =>
      post(EndpointConst.HOMECARE_BOOKING_API + EndpointConst.HOMECARE_BLOCK_SLOT, token, wanted),
    // Without an id nothing is held, whatever else the answer says. Its `error` may be a code.
    getRefusal: ({ response }: Answer<{ temporaryBookingId: string }>) =>
      (!!response?.error || !response?.temporaryBookingId) && {
        response: { error: response?.message || response?.error },
      },
    select: ({ response }: Answer<{ temporaryBookingId: string }>) => response!.temporaryBookingId,
  },
  getBookingDetail: {
    command: 'GET_BOOKING_DETAIL',
    slot: 'getBookingDetail',
    showsLoader: false,
    owner: 'patient',
    send: ({ id }: { id: string }, token): Promise<Answer<{ result?: HomecareBooking }>> =>
      get(booking(EndpointConst.HOMECARE_GET_BOOKING, id), token),
    getRefusal,
    select: bookingIn,
  },
  updateBooking: {
    command: 'UPDATE_BOOKING',
    slot: 'updateBooking',
    showsLoader: false,
    owner: 'patient',
    send: (
      told: { id: string; gender?: string; symptoms?: string; docUrls?: string[] },
      token,
    ): Promise<Answer<{}>> => put(booking(EndpointConst.HOMECARE_UPDATE_BOOKING, told.id), token, told),
    getRefusal,
  },
  /** The first visit has the booking's id. An answer that doesn't say "success" is a refusal. */
  rescheduleBooking: {
    command: 'RESCHEDULE_BOOKING',
    slot: 'rescheduleBooking',
    showsLoader: false,
    owner: 'patient',
    send: (
      visits: {
        id: string;
        serviceDateTime: string;
        schedule: string;
        consignmentId: string;
        rescheduledBy: 'user';
      }[],
      token,
    ): Promise<{ message?: string; response?: string }> =>
      put(booking(EndpointConst.HOMECARE_RESCHEDULE_BOOKING, visits[0]?.id ?? ''), token, visits),
    getRefusal: ({ message, response }: { message?: string; response?: string }) =>
      message !== 'success' && { response: { error: response } },
  },
  getUpcomingOrders: {
    command: 'GET_UPCOMING_ORDERS',
    slot: 'getUpcomingOrders',
    owner: 'patient',
    send: (wanted: Listed, token): Promise<Bookings> =>
      get(buildUrlWithoutEmptyValues(search(EndpointConst.GET_UPCOMING_ORDERS_URL), { ...wanted }), token),
    select: bookingsIn,
  },
  getCompletedOrders: {
    command: 'GET_COMPLETED_ORDERS',
    slot: 'getCompletedOrders',
    owner: 'patient',
    send: (wanted: Listed, token): Promise<Bookings> =>
      get(
        buildUrlWithoutEmptyValues(search(EndpointConst.GET_SERVICE_COMPLETED_ORDERS), { ...wanted }),
        token,
      ),
    select: bookingsIn,
  },
  // The command has the id as a field of its own, not in `params`.
  getHomecareAppointmentDetail: {
    command: 'GET_HOMECARE_APPOINTMENT_DETAIL',
    slot: 'getHomecareAppointmentDetail',
    owner: 'patient',
    send: (_: void, token, { id }: { id: string }): Promise<Answer<{ result?: HomecareBooking }>> =>
      get(recordUrl(search(EndpointConst.HOMECARE_APPOINTMENT_URL), id), token),
    getRefusal,
    select: bookingIn,
  },
  getHomecareAppointmentCancel: {
    command: 'GET_HOMECARE_APPOINTMENT_CANCEL',
    slot: 'getHomecareAppointmentCancel',
    owner: 'patient',
    send: (wanted: { bookingId: string; cancelledBy: string; reason: string }, token): Promise<Answer<{}>> =>
      post(search(EndpointConst.HOMECARE_APPOINTMENT_CANCEL_URL), token, wanted),
    getRefusal,
    select: ({ response }: Answer<{}>) => response?.message,
  },
});

export const {
  blockSlot,
  getBookingDetail,
  updateBooking,
  rescheduleBooking,
  getUpcomingOrders,
  getCompletedOrders,
  getHomecareAppointmentDetail,
  getHomecareAppointmentCancel,
} = careBookings.commands;
