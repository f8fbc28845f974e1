/*
 * Describes the requests for the partner's packages, from lists and facilities to bookings and
 * their cancellation. They form two tables because their slots belong to different parts of the
 * store. The language is read at the moment of sending, and ids are encoded before they enter a
 * path. The position travels in headers, except in the search, which has it among its parameters.
 * Most answers wrap their content in `data`, which a `select` takes out where there is one.
 */
import { currentLanguage } from '@/base/texts/text';
import { defineRequests } from '@/server/network/defineRequests';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { get, post } from '@/server/network/send';
import { buildUrl, recordUrl } from '@/server/network/url';
import type { CareviaFacility, CareviaOrder, CareviaPackage, PackageAppointment } from './types';

/** The user's position. The fields are missing if the app doesn't know them. */
interface Position {
  latitude?: number | string;
  longitude?: number | string;
}

/** Limits a list to packages that are available at a "clinic" or at "home". */
interface AvailabilityFilter {
  service_available_at?: string;
}

/**
 * Sends both headers or neither, since half a position is of no use. `{ latitude: 25.2, longitude:
 * 55.3 }` gives the texts `'25.2'` and `'55.3'`, while `{ latitude: 25.2 }` gives no headers.
 */
const getPositionHeaders = ({ latitude, longitude }: Position): Record<string, string> =>
  latitude && longitude ? { 'x-latitude': `${latitude}`, 'x-longitude': `${longitude}` } : {};

/** Encodes an id, so that an id from a link can't lead to another URL. */
const encodeId = (value: string) => recordUrl('', value);

interface Answer<Content> {
  data?: Content;
}
/**
 * Gives undefined if the answer has no `data`, so readers of a booking's answer have to expect
 * that.
 */
const getContent = <Content>({ data }: Answer<Content>) => data;
/**
 * Unlike `getContent`, this gives an empty list if `data` is missing or null.
 */
const getList = <Item>({ data }: Answer<Item[]>): Item[] => data ?? [];

/** An answer without `data` is an error. */
async function requireData<Content>(response: Promise<Answer<Content>>): Promise<{ data: Content }> {
  // If the request itself fails, its error passes through unchanged. An empty list or object
  // counts as data, because both are truthy. What is thrown below is a plain object and no
  // `Error`: a handler finds an `errorCode`, but no `message` or stack.
  const { data } = await response;
  if (data) return { data };
  throw { errorCode: 'no record', data: {} };
}

/** Requests for the partner's packages and their bookings. */
export const partnerPackages = defineRequests('homeScreenReducer', {
  getPackagesApiList: {
    command: 'NEW_GET_PACKAGES_LIST',
    slot: 'NEW_GET_PACKAGES_LIST',
    showsLoader: false,
    owner: 'everyone',
    // The `undefined` fills the third parameter of `get`, so that the position arrives as the
    // fourth, the headers.
    send: (position: Position, token): Promise<Answer<CareviaPackage[]>> =>
      get(
        EndpointConst.GET_PACKAGES_END_POINT(currentLanguage()),
        token,
        undefined,
        getPositionHeaders(position),
      ),
    select: getList<CareviaPackage>,
  },
  getPackagesByCategoryId: {
    command: 'GET_PACKAGES_BY_CATEGORY_ID',
    slot: 'GET_PACKAGES_BY_CATEGORY_ID',
    showsLoader: false,
    owner: 'everyone',
    // Splits the parameters three ways: the id goes into the path, the position into the headers,
    // and what remains into the query. From `{ id: '7', latitude: 25.2, longitude: 55.3,
    // service_available_at: 'home' }`, `buildUrl` gets only `{ service_available_at: 'home' }`. A
    // field added to the filter later would reach the query without a change here.
    send: (
      { id: categoryId, latitude, longitude, ...filter }: Position & AvailabilityFilter & { id: string },
      token,
    ): Promise<Answer<CareviaPackage[]>> =>
      get(
        buildUrl(
          EndpointConst.GET_PACKAGES_BY_CATEGORY_ID_END_POINT(currentLanguage(), encodeId(categoryId)),
          filter,
        ),
        token,
        undefined,
        getPositionHeaders({ latitude, longitude }),
      ),
    select: getList<CareviaPackage>,
  },
  getPackageForFacility: {
    command: 'GET_PACKAGES_FOR_FACILITY',
    slot: 'GET_PACKAGES_FOR_FACILITY',
    owner: 'everyone',
    take: 'every',
    // There is no `select`, so readers get the answer with its `data` around the list, unlike with
    // the two lists above.
    send: ({ facilityId }: { facilityId: string }, token): Promise<Answer<CareviaPackage[]>> =>
      get(EndpointConst.GET_PACKAGES_FOR_FACILITY_END_POINT(currentLanguage(), encodeId(facilityId)), token),
  },
  getFacilityById: {
    command: 'NEW_GET_FACILITY_BY_ID',
    slot: 'NEW_GET_FACILITY_BY_ID',
    showsLoader: false,
    owner: 'everyone',
    take: 'every',
    // `position` is everything except the id, but `getPositionHeaders` reads only its two
    // coordinates. Another field added here would not be sent.
    send: (
      { facilityId, ...position }: Position & { facilityId: string },
      token,
    ): Promise<Answer<CareviaFacility>> =>
      get(
        EndpointConst.GET_FACILITY_BY_ID_END_POINT(currentLanguage(), encodeId(facilityId)),
        token,
        undefined,
        getPositionHeaders(position),
      ),
  },
  getOrdersList: {
    command: 'GET_ORDERS_LIST',
    slot: 'GET_ORDERS_LIST',
    // The type promises no fields, so readers have to check the shape of the answer themselves.
    send: (_: void, token): Promise<object> =>
      get(EndpointConst.GET_ORDERS_END_POINT(currentLanguage()), token),
  },
  postConfirmBookingApi: {
    command: 'NEW_POST_CONFIRM_BOOKING',
    slot: 'NEW_POST_CONFIRM_BOOKING',
    owner: 'patient',
    // Only `requestBody` is posted; the ids go into the path and the position into the headers.
    // The URL takes the package before the facility. Both are strings, so the compiler wouldn't
    // notice if they were swapped.
    send: (
      {
        requestBody,
        packageId,
        facilitiesId,
        ...position
      }: Position & { requestBody: CareviaOrder; packageId: string; facilitiesId: string },
      token,
    ): Promise<Answer<PartnerBookingResponse>> =>
      post(
        EndpointConst.POST_BOOK_PACKAGE_END_POINT(
          currentLanguage(),
          encodeId(packageId),
          encodeId(facilitiesId),
        ),
        token,
        requestBody,
        getPositionHeaders(position),
      ),
    select: getContent<PartnerBookingResponse>,
  },
  getFeaturedItems: {
    command: 'GET_FEATURED_ITEMS',
    slot: 'GET_FEATURED_ITEMS',
    showsLoader: false,
    owner: 'everyone',
    // The base URL is added here because this endpoint is a plain path, while the endpoints that
    // take a language are used as they are.
    send: (params: Record<string, string | number> | undefined, token): Promise<object> =>
      get(buildUrl(EndpointConst.BASE_URL + EndpointConst.GET_FEATURED_ITEMS, params), token),
  },
  getFeaturedVideos: {
    command: 'GET_FEATURED_VIDEOS',
    // Without a slot, the answer isn't stored, so the caller has to take it from the command
    // itself.
    send: (
      params: { filter: 'Package IDs'; chosenId?: string },
      token,
    ): Promise<{ title?: string; videos?: { url?: string; thumbnail?: string }[] }> =>
      get(buildUrl(EndpointConst.BASE_URL + EndpointConst.GET_FEATURED_VIDEOS, { ...params }), token),
  },
});

/**
 * More requests for the partner's packages. Pages outside this repository expect their slots next to those of our own
 * packages.
 */
const partnerBookings = defineRequests('teleconsultant', {
  getPackagesBySearch: {
    command: 'GET_PACKAGES_BY_SEARCH',
    slot: 'getPackagesBySearch',
    showsLoader: false,
    owner: 'everyone',
    // This answer is the list itself, without `data` around the list.
    send: (
      params: AvailabilityFilter & { q: string; lat?: number | string; lon?: number | string },
      token,
    ): Promise<CareviaPackage[]> =>
      get(buildUrl(EndpointConst.GET_PACKAGES_BY_SEARCH_END_POINT(currentLanguage()), { ...params }), token),
  },
  getCareviaPackages: {
    command: 'GET_CAREVIA_PACKAGES',
    slot: 'getCareviaPackages',
    showsLoader: false,
    owner: 'everyone',
    // `requireData` turns an answer without a package into a failure, so that a page doesn't
    // receive undefined as its package.
    send: (
      { id: packageId, ...position }: Position & { id: string },
      token,
    ): Promise<{ data: CareviaPackage }> =>
      requireData(
        get(
          EndpointConst.PACKAGES(currentLanguage(), encodeId(packageId)),
          token,
          undefined,
          getPositionHeaders(position),
        ),
      ),
    // Needs no check, because `requireData` has already thrown if `data` was missing.
    select: ({ data }: { data: CareviaPackage }) => data,
  },
  getPackageAppointments: {
    command: 'GET_PACKAGE_APPOINTMENT',
    slot: 'getPackageAppointments',
    owner: 'patient',
    // Without an id, the request returns all bookings.
    send: (params: { id?: string } | undefined, token): Promise<{ data: PackageAppointment }> => {
      // Missing parameters, a missing id and an empty id all lead to the plain list URL. Only a
      // real id is appended to it, and `recordUrl` does that.
      const listUrl = EndpointConst.APPOINTMENTS_END_POINT(currentLanguage());
      return requireData(get(params?.id ? recordUrl(listUrl, params.id) : listUrl, token));
    },
    select: ({ data }: { data: PackageAppointment }) => data,
  },
  getAppointmentCancellationReasons: {
    command: 'GET_APPOINTMENT_CANCELLATION_REASONS',
    slot: 'getAppointmentCancellationReasons',
    owner: 'everyone',
    send: (_: void, token): Promise<Answer<{ cancellation_reasons?: string[] }>> =>
      get(EndpointConst.APPOINTMENTS_CANCELLATION_REASONS(currentLanguage()), token),
    // Missing `data` and missing reasons both give an empty list, so a page can show its choices
    // without a check.
    select: ({ data }: Answer<{ cancellation_reasons?: string[] }>) => data?.cancellation_reasons ?? [],
  },
  cancelPackageAppointment: {
    command: 'CANCEL_PACKAGE_APPOINTMENT',
    slot: 'cancelPackageAppointment',
    owner: 'patient',
    // The id only selects the booking in the path. The body is built anew, so that it contains
    // nothing but the reason.
    send: (
      { bookingId, cancellation_reason }: { bookingId: string; cancellation_reason: string },
      token,
    ): Promise<Answer<{ message?: string }>> =>
      post(EndpointConst.CANCEL_PACKAGE_APPOINTMENT(currentLanguage(), encodeId(bookingId)), token, {
        cancellation_reason,
      }),
    select: ({ data }: Answer<{ message?: string }>) => data?.message,
  },
});

/**
 * `payment_meta` is the order for Apple Pay as a JSON text. For a booking that is paid at the visit, the answer
 * contains only `booking_id`.
 */
export interface PartnerBookingResponse {
  /**
   * Can be a number or a text, so convert it before passing it to something that takes only
   * strings, such as `encodeId`.
   */
  booking_id?: string | number;
  payment_url?: string;
  payment_processing_url?: string;
  /**
   * Has to be parsed before use, and `JSON.parse` throws if the text is malformed.
   */
  payment_meta?: string;
}

/**
 * The requests left out here, such as `getFacilityById`, can still be reached through
 * `partnerPackages.commands`, since that table is exported too.
 */
export const { getPackagesApiList, getPackagesByCategoryId, postConfirmBookingApi, getFeaturedVideos } =
  partnerPackages.commands;
/**
 * `partnerBookings` isn't exported, so this list is the only way to its commands.
 */
export const {
  getPackagesBySearch,
  getCareviaPackages,
  getPackageAppointments,
  getAppointmentCancellationReasons,
  cancelPackageAppointment,
} = partnerBookings.commands;
