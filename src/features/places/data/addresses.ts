import { createQueue } from '@/base/helpers/queue';
import type { UserZone } from '@/base/store/singletons/run/places';
import { store } from '@/base/store/store';
import { getCommonServiceData, updateIdentityLocalData } from '@/server/network/commonService';
import { defineRequests } from '@/server/network/defineRequests';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { get, post, put, remove } from '@/server/network/send';
import { recordUrl } from '@/server/network/url';
import type { SavedAddress } from './addressDetails';

interface Point {
  lat: number | string;
  long: number | string;
}

type ZoneIds = (string | number)[];

/** Sends changes one after the other, since each can make another address the selected one. */
const addToQueue = createQueue();

const getAddressListUrl = () => EndpointConst.BASE_URL + EndpointConst.GET_USER_ADDRESS_API;

/** The identity service has a copy of the addresses. After a change, the app reads this copy again. */
function refreshIdentityData(_: unknown, { params }: { params?: { userId?: string } }) {
  const userId = params?.userId;
  if (!userId || !store.getState().userReducer.loggedInUser.userId) return;
  store.dispatch(getCommonServiceData({ params: { userId, address: true, refreshCache: true } }));
}

export const addresses = defineRequests('epharmacy', {
  getUserAddress: {
    command: 'GET_USER_ADDRESS',
    slot: 'getUserAddress',
    take: 'every',
    // The token tells the server whose addresses these are.
    send: (_: { userId?: string } | undefined, token): Promise<{ data?: SavedAddress[] }> =>
      get(getAddressListUrl(), token),
    onStored: (_: unknown, _command: object, { data }: { data?: SavedAddress[] | null }) =>
      void (data && store.dispatch(updateIdentityLocalData({ addresses: [...data] }))),
  },
  addUserAddress: {
    command: 'ADD_USER_ADRRESS',
    send: (address: SavedAddress, token): Promise<{ data?: { addressId?: string }; message?: string }> =>
      addToQueue(() => (address.id ? put : post)(getAddressListUrl(), token, address)),
    onStored: refreshIdentityData,
  },
  updateUserAddress: {
    command: 'UPDATE_USER_ADDRESS',
    slot: 'addUserAddress',
    send: (address: SavedAddress, token): Promise<{ data?: { addressId?: string }; message?: string }> =>
      post(getAddressListUrl(), token, address),
    onStored: refreshIdentityData,
  },
  removeUserAddress: {
    command: 'REMOVE_USER_ADDRESS',
    slot: 'removeUserAddress',
    send: (
      _: { userId?: string } | undefined,
      token,
      { id }: { id: string },
    ): Promise<{ message?: string }> => remove(recordUrl(`${getAddressListUrl()}/`, id), token, id),
    onStored: refreshIdentityData,
  },
  getDefaultUserAddress: {
    command: 'GET_DEFAULT_USER_ADDRESS',
    owner: 'everyone',
    // `address` is the end of the path, with its query string.
    send: (_, token, { address }: { address: string }): Promise<{ data?: SavedAddress[] }> =>
      get(`${getAddressListUrl()}/${address}`, token),
  },
  updateZone: {
    command: 'UPDATE_ZONE',
    slot: 'updateUserZone',
    showsLoader: false,
    take: 'each',
    // If the new zone can't be read, the previous one still applies.
    keepsDataOnFailure: true,
    send: ({ lat, long }: Point, token): Promise<UserZone> =>
      post(EndpointConst.BASE_URL + EndpointConst.UPDATE_ZONE, token, { latitude: lat, longitude: long }),
  },
  getZonesForLatLong: {
    command: 'GET_ZONES_FOR_LAT_LONG',
    slot: 'getZonesForLatLong',
    showsLoader: false,
    send: (points: { latlong: Point[] }, token): Promise<{ body?: (Point & { zone?: ZoneIds })[] }> =>
      post(EndpointConst.BASE_URL + EndpointConst.GET_USER_ZONE_FOR_LAT_LONG, token, points),
  },
  /** Stores zones that the caller already knows. The command itself is the list of zones. */
  updateZoneInStore: {
    command: 'UPDATE_ZONE_STATE_IN_STORE',
    runWorker: (data: ZoneIds) => void store.dispatch(addresses.signals.updateZone.success({ data })),
  },
});

export const {
  addUserAddress,
  getDefaultUserAddress,
  getUserAddress,
  getZonesForLatLong,
  removeUserAddress,
  updateZone,
} = addresses.commands;
