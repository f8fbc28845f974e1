/*
 * Describes the requests that hold times for visits and that read, change, move and cancel
 * bookings. In each entry `send` makes the call, `getRefusal` recognises a refusal inside a
 * successful answer, and `select` picks the useful part. `defineRequests` turns the entries into
 * the commands exported at the end. Some requests go to the booking API, others to the search API.
 */
import { defineRequests } from '@/server/network/defineRequests';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { get, post, put } from '@/server/network/send';
import { buildUrlWithoutEmptyValues, recordUrl } from '@/server/network/url';
import type { BlockSlotRequest, HomecareBooking } from './bookingRecord';

/**
 * The content's fields lie beside `error` and `message`, so all of them are optional to read until
 * a refusal is ruled out.
 */
interface Answer<Content> {
  response?: Content & { error?: string; message?: string };
}

/** A successful answer can contain a refusal. */
const getRefusal = ({ response }: Answer<{}>) => !!response?.error && { response: { error: response.error } };

/**
 * Adds the slash between path and id itself, unlike `getSearchUrl`, which joins its two parts as
 * they are.
 */
const getBookingUrl = (path: string, id: string) =>
  recordUrl(`${EndpointConst.HOMECARE_BOOKING_API}${path}/`, id);
const getSearchUrl = (path: string) => EndpointConst.HOMECARE_SEARCH_API + path;

interface BookingsQuery {
  /** The patient's id. */
  id: string;
  limit: number;
  offset: number;
  status?: string;
}
/**
 * Has no `error` field, and the two lists that use it define no `getRefusal`.
 */
interface Bookings {
  response?: { data?: HomecareBooking[] };
}
/**
 * A missing list becomes an empty one, so callers can go through it without a check.
 */
const getBookings = ({ response }: Bookings) => response?.data ?? [];
/**
 * Can be undefined if an answer has neither an error nor a result.
 */
const getBooking = ({ response }: Answer<{ result?: HomecareBooking }>) => response?.result;

/** Requests for holding the times of visits at home, and for the bookings. They belong to the patient. */
export const careBookings = defineRequests('homecare', {
  /** Returns the id under which the times are held for a quarter of an hour. */
  blockSlot: {
    command: 'BLOCK_SLOT',
    slot: 'blockSlot',
    showsLoader: false,
    owner: 'patient',
    send: (params: BlockSlotRequest, token): Promise<Answer<{ temporaryBookingId: string }>> =>
      post(EndpointConst.HOMECARE_BOOKING_API + EndpointConst.HOMECARE_BLOCK_SLOT, token, params),
    // Without an id no times are held, whatever else the answer says. Its `error` may be a code.
    getRefusal: ({ response }: Answer<{ temporaryBookingId: string }>) =>
      (!!response?.error || !response?.temporaryBookingId) && {
        response: { error: response?.message || response?.error },
      },
    // The `!` relies on `getRefusal`, which turns away answers without an id. An error "E1" with
    // the message "Taken" is refused as "Taken"; without a message the code itself is passed on.
    select: ({ response }: Answer<{ temporaryBookingId: string }>) => response!.temporaryBookingId,
  },
  getBookingDetail: {
    command: 'GET_BOOKING_DETAIL',
    slot: 'getBookingDetail',
    showsLoader: false,
    owner: 'patient',
    send: ({ id }: { id: string }, token): Promise<Answer<{ result?: HomecareBooking }>> =>
      get(getBookingUrl(EndpointConst.HOMECARE_GET_BOOKING, id), token),
    getRefusal,
    select: getBooking,
  },
  updateBooking: {
    command: 'UPDATE_BOOKING',
    slot: 'updateBooking',
    showsLoader: false,
    owner: 'patient',
    // The id is used for the URL and also stays in the body, as `params` is sent whole.
    send: (
      params: { id: string; gender?: string; symptoms?: string; docUrls?: string[] },
      token,
    ): Promise<Answer<{}>> =>
      put(getBookingUrl(EndpointConst.HOMECARE_UPDATE_BOOKING, params.id), token, params),
    getRefusal,
  },
  /**
   * The URL contains the booking's id, which the first visit has, too. An answer that doesn't say "success" is a
   * refusal.
   */
  rescheduleBooking: {
    command: 'RESCHEDULE_BOOKING',
    slot: 'rescheduleBooking',
    showsLoader: false,
    owner: 'patient',
    // Just the first visit's id goes into the URL; the body is the whole list, so several visits
    // move in one request.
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
      put(getBookingUrl(EndpointConst.HOMECARE_RESCHEDULE_BOOKING, visits[0]?.id ?? ''), token, visits),
    // Here `response` is plain text, so the shared `getRefusal` would find no error in it.
    // "success" gives false, meaning no refusal; any other message, or none, is refused with that
    // text.
    getRefusal: ({ message, response }: { message?: string; response?: string }) =>
      message !== 'success' && { response: { error: response } },
  },
  getUpcomingOrders: {
    command: 'GET_UPCOMING_ORDERS',
    slot: 'getUpcomingOrders',
    owner: 'patient',
    send: (params: BookingsQuery, token): Promise<Bookings> =>
      get(
        buildUrlWithoutEmptyValues(getSearchUrl(EndpointConst.GET_UPCOMING_ORDERS_URL), { ...params }),
        token,
      ),
    select: getBookings,
  },
  getCompletedOrders: {
    command: 'GET_COMPLETED_ORDERS',
    slot: 'getCompletedOrders',
    owner: 'patient',
    // Differs from the upcoming bookings in its path; query and result have the same form.
    send: (params: BookingsQuery, token): Promise<Bookings> =>
      get(
        buildUrlWithoutEmptyValues(getSearchUrl(EndpointConst.GET_SERVICE_COMPLETED_ORDERS), { ...params }),
        token,
      ),
    select: getBookings,
  },
  // The command contains the id as a field of its own, not in `params`.
  getHomecareAppointmentDetail: {
    command: 'GET_HOMECARE_APPOINTMENT_DETAIL',
    slot: 'getHomecareAppointmentDetail',
    owner: 'patient',
    // Unlike `getBookingDetail`, this reads from the search API, though the booking is again in
    // `response.result`.
    send: (_: void, token, { id }: { id: string }): Promise<Answer<{ result?: HomecareBooking }>> =>
      get(recordUrl(getSearchUrl(EndpointConst.HOMECARE_APPOINTMENT_URL), id), token),
    getRefusal,
    select: getBooking,
  },
  getHomecareAppointmentCancel: {
    command: 'GET_HOMECARE_APPOINTMENT_CANCEL',
    slot: 'getHomecareAppointmentCancel',
    owner: 'patient',
    // The booking is named in the body, not in the URL.
    send: (params: { bookingId: string; cancelledBy: string; reason: string }, token): Promise<Answer<{}>> =>
      post(getSearchUrl(EndpointConst.HOMECARE_APPOINTMENT_CANCEL_URL), token, params),
    getRefusal,
    // Yields the server's message, which may be missing even after a successful cancellation.
    select: ({ response }: Answer<{}>) => response?.message,
  },
});

/**
 * These names are the keys of the entries above, so renaming an entry means changing it here and
 * wherever it is imported.
 */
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
