import { currentLanguage } from '@/base/texts/text';
import { buildUrl, recordUrl } from '@/server/network/address';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { defineRequests } from '@/server/network/defineRequests';
import { get, post } from '@/server/network/send';
import type { CareviaFacility, CareviaOrder, CareviaPackage, PackageAppointment } from './types';

/** Where somebody is; left out when that isn't known. */
interface Position {
  latitude?: number | string;
  longitude?: number | string;
}

/** Limits a list to packages at a "clinic" or at "home". */
interface Narrowed {
  service_available_at?: string;
}

const headersFor = ({ latitude, longitude }: Position): Record<string, string> =>
  latitude && longitude ? { 'x-latitude': `${latitude}`, 'x-longitude': `${longitude}` } : {};

/** An id from a link never leads to another address. */
const id = (value: string) => recordUrl('', value);

interface Answer<Content> {
  data?: Content;
}
const contentOf = <Content>({ data }: Answer<Content>) => data;
const listOf = <Item>({ data }: Answer<Item[]>): Item[] => data ?? [];

/** An answer without `data` is an error. */
async function recordIn<Content>(sent: Promise<Answer<Content>>): Promise<{ data: Content }> {
  const { data } = await sent;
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
    send: (place: Position, token): Promise<Answer<CareviaPackage[]>> =>
      get(EndpointConst.GET_PACKAGES_END_POINT(currentLanguage()), token, undefined, headersFor(place)),
    select: listOf<CareviaPackage>,
  },
  getPackagesByCategoryId: {
    command: 'GET_PACKAGES_BY_CATEGORY_ID',
    slot: 'GET_PACKAGES_BY_CATEGORY_ID',
    showsLoader: false,
    owner: 'everyone',
    send: (
      { id: category, latitude, longitude, ...narrowed }: Position & Narrowed & { id: string },
      token,
    ): Promise<Answer<CareviaPackage[]>> =>
      get(
        buildUrl(
          EndpointConst.GET_PACKAGES_BY_CATEGORY_ID_END_POINT(currentLanguage(), id(category)),
          narrowed,
        ),
        token,
        undefined,
        headersFor({ latitude, longitude }),
      ),
    select: listOf<CareviaPackage>,
  },
  getPackageForFacility: {
    command: 'GET_PACKAGES_FOR_FACILITY',
    slot: 'GET_PACKAGES_FOR_FACILITY',
    owner: 'everyone',
    take: 'every',
    send: ({ facilityId }: { facilityId: string }, token): Promise<Answer<CareviaPackage[]>> =>
      get(EndpointConst.GET_PACKAGES_FOR_FACILITY_END_POINT(currentLanguage(), id(facilityId)), token),
  },
  getFacilityById: {
    command: 'NEW_GET_FACILITY_BY_ID',
    slot: 'NEW_GET_FACILITY_BY_ID',
    showsLoader: false,
    owner: 'everyone',
    take: 'every',
    send: (
      { facilityId, ...place }: Position & { facilityId: string },
      token,
    ): Promise<Answer<CareviaFacility>> =>
      get(
        EndpointConst.GET_FACILITY_BY_ID_END_POINT(currentLanguage(), id(facilityId)),
        token,
        undefined,
        headersFor(place),
      ),
  },
  getOrdersList: {
    command: 'GET_ORDERS_LIST',
    slot: 'GET_ORDERS_LIST',
    send: (_: void, token): Promise<object> =>
      get(EndpointConst.GET_ORDERS_END_POINT(currentLanguage()), token),
  },
  postConfirmBookingApi: {
    command: 'NEW_POST_CONFIRM_BOOKING',
    slot: 'NEW_POST_CONFIRM_BOOKING',
    owner: 'patient',
    send: (
      {
        requestBody,
        packageId,
        facilitiesId,
        ...place
      }: Position & { requestBody: CareviaOrder; packageId: string; facilitiesId: string },
      token,
    ): Promise<Answer<BookedAtPartner>> =>
      post(
        EndpointConst.POST_BOOK_PACKAGE_END_POINT(currentLanguage(), id(packageId), id(facilitiesId)),
        token,
        requestBody,
        headersFor(place),
      ),
    select: contentOf<BookedAtPartner>,
  },
  getFeaturedItems: {
    command: 'GET_FEATURED_ITEMS',
    slot: 'GET_FEATURED_ITEMS',
    showsLoader: false,
    owner: 'everyone',
    send: (wanted: Record<string, string | number> | undefined, token): Promise<object> =>
      get(buildUrl(EndpointConst.BASE_URL + EndpointConst.GET_FEATURED_ITEMS, wanted), token),
  },
  getFeaturedVideos: {
    command: 'GET_FEATURED_VIDEOS',
    send: (
      wanted: { filter: 'Package IDs'; chosenId?: string },
      token,
    ): Promise<{ title?: string; videos?: { url?: string; thumbnail?: string }[] }> =>
      get(buildUrl(EndpointConst.BASE_URL + EndpointConst.GET_FEATURED_VIDEOS, { ...wanted }), token),
  },
});

/** More of them. Pages outside this repository read their slots beside those of our own packages. */
const partnerBookings = defineRequests('teleconsultant', {
  getPackagesBySearch: {
    command: 'GET_PACKAGES_BY_SEARCH',
    slot: 'getPackagesBySearch',
    showsLoader: false,
    owner: 'everyone',
    // This answer is the list itself, without `data` around it.
    send: (
      wanted: Narrowed & { q: string; lat?: number | string; lon?: number | string },
      token,
    ): Promise<CareviaPackage[]> =>
      get(buildUrl(EndpointConst.GET_PACKAGES_BY_SEARCH_END_POINT(currentLanguage()), { ...wanted }), token),
  },
  getCareviaPackages: {
    command: 'GET_CAREVIA_PACKAGES',
    slot: 'getCareviaPackages',
    showsLoader: false,
    owner: 'everyone',
    send: (
      { id: packageId, ...place }: Position & { id: string },
      token,
    ): Promise<{ data: CareviaPackage }> =>
      recordIn(
        get(EndpointConst.PACKAGES(currentLanguage(), id(packageId)), token, undefined, headersFor(place)),
      ),
    select: ({ data }: { data: CareviaPackage }) => data,
  },
  getPackageAppointments: {
    command: 'GET_PACKAGE_APPOINTMENT',
    slot: 'getPackageAppointments',
    owner: 'patient',
    // Without an id it asks for all of them.
    send: (wanted: { id?: string } | undefined, token): Promise<{ data: PackageAppointment }> => {
      const all = EndpointConst.APPOINTMENTS_END_POINT(currentLanguage());
      return recordIn(get(wanted?.id ? recordUrl(all, wanted.id) : all, token));
    },
    select: ({ data }: { data: PackageAppointment }) => data,
  },
  getAppointmentCancellationReasons: {
    command: 'GET_APPOINTMENT_CANCELLATION_REASONS',
    slot: 'getAppointmentCancellationReasons',
    owner: 'everyone',
    send: (_: void, token): Promise<Answer<{ cancellation_reasons?: string[] }>> =>
      get(EndpointConst.APPOINTMENTS_CANCELLATION_REASONS(currentLanguage()), token),
    select: ({ data }: Answer<{ cancellation_reasons?: string[] }>) => data?.cancellation_reasons ?? [],
  },
  cancelPackageAppointment: {
    command: 'CANCEL_PACKAGE_APPOINTMENT',
    slot: 'cancelPackageAppointment',
    owner: 'patient',
    send: (
      { bookingId, cancellation_reason }: { bookingId: string; cancellation_reason: string },
      token,
    ): Promise<Answer<{ message?: string }>> =>
      post(EndpointConst.CANCEL_PACKAGE_APPOINTMENT(currentLanguage(), id(bookingId)), token, {
        cancellation_reason,
      }),
    select: ({ data }: Answer<{ message?: string }>) => data?.message,
  },
});

/**
 * `payment_meta` is the order for Apple Pay as a JSON text. A booking that is paid at the visit has only its number.
 */
export interface BookedAtPartner {
  booking_id?: string | number;
  payment_url?: string;
  payment_processing_url?: string;
  payment_meta?: string;
}

export const { getPackagesApiList, getPackagesByCategoryId, postConfirmBookingApi, getFeaturedVideos } =
  partnerPackages.commands;
export const {
  getPackagesBySearch,
  getCareviaPackages,
  getPackageAppointments,
  getAppointmentCancellationReasons,
  cancelPackageAppointment,
} = partnerBookings.commands;
