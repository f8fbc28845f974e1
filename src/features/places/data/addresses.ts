import { createQueue } from '@/base/helpers/queue';
import { getCommonServiceData, updateIdentityLocalData } from '@/server/network/commonService';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { recordUrl } from '@/server/network/address';
import { defineRequests } from '@/server/network/defineRequests';
import { get, post, put, remove } from '@/server/network/send';
import { store } from '@/base/store/handle';
import type { UserZone } from '@/base/store/singletons/run/places';
import type { SavedAddress } from './addressDetails';

interface Point {
  lat: number | string;
  long: number | string;
}

type ZoneIds = (string | number)[];

/** One after the other: each can take the mark of the address in use from the others. */
const inTurn = createQueue();

const addressList = () => EndpointConst.BASE_URL + EndpointConst.GET_USER_ADDRESS_API;

/** The identity service has a copy of the addresses, which is read again after a change. */
function refresh(_: unknown, { params }: { params?: { userId?: string } }) {
  const userId = params?.userId;
  if (!userId || !store.getState().userReducer.loggedInUser.userId) return;
  store.dispatch(getCommonServiceData({ params: { userId, address: true, refreshCache: true } }));
}

export const addresses = defineRequests('epharmacy', {
  getUserAddress: {
    command: 'GET_USER_ADDRESS',
    slot: 'getUserAddress',
    take: 'every',
    // The credential says whose they are.
    send: (_: { userId?: string } | undefined, token): Promise<{ data: SavedAddress[] }> =>
      get(addressList(), token),
    onStored: (_: unknown, _command: object, { data }: { data: SavedAddress[] }) =>
      void store.dispatch(updateIdentityLocalData({ addresses: [...data] })),
  },
  addUserAddress: {
    command: 'ADD_USER_ADRRESS',
    send: (address: SavedAddress, token): Promise<{ data?: { addressId?: string }; message?: string }> =>
      inTurn(() => (address.id ? put : post)(addressList(), token, address)),
    onStored: refresh,
  },
  updateUserAddress: {
    command: 'UPDATE_USER_ADDRESS',
    slot: 'addUserAddress',
    send: (address: SavedAddress, token): Promise<{ data?: { addressId?: string }; message?: string }> =>
      post(addressList(), token, address),
    onStored: refresh,
  },
  removeUserAddress: {
    command: 'REMOVE_USER_ADDRESS',
    slot: 'removeUserAddress',
    send: (
      _: { userId?: string } | undefined,
      token,
      { id }: { id: string },
    ): Promise<{ message?: string }> => remove(recordUrl(`${addressList()}/`, id), token, id),
    onStored: refresh,
  },
  getDefaultUserAddress: {
    command: 'GET_DEFAULT_USER_ADDRESS',
    owner: 'everyone',
    // `address` is the end of the path, with its query.
    send: (_, token, { address }: { address: string }): Promise<{ data?: SavedAddress[] }> =>
      get(`${addressList()}/${address}`, token),
  },
  updateZone: {
    command: 'UPDATE_ZONE',
    slot: 'updateUserZone',
    showsLoader: false,
    take: 'each',
    // Where the zone of a new place can't be had, the last one still counts.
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
  /** Takes over zones that somebody knows already. The command itself is their list. */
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
