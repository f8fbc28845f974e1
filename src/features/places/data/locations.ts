import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { buildUrl } from '@/server/network/address';
import { defineRequests } from '@/server/network/defineRequests';
import { get } from '@/server/network/send';
import type { UserZone } from '@/base/store/singletons/run/places';
import { device } from '@/platform/device';
import type { AddressDetails } from './addressDetails';

interface Place {
  data?: Partial<AddressDetails>;
}

const at = (path: string) => EndpointConst.BASE_URL + path;

/** What the server makes of a place, or of a device whose place it knows. */
export const locations = defineRequests('epharmacy', {
  getUserZone: {
    command: 'GET_USER_ZONE',
    slot: 'getUserZone',
    send: async (_, token): Promise<UserZone> =>
      get(`${at(EndpointConst.GET_USER_ZONE)}?deviceId=${encodeURIComponent(await device.id())}`, token),
  },
  getDefaultLocation: {
    command: 'GET_DEFAULT_LOCATION',
    slot: 'getDefaultLocation',
    owner: 'everyone',
    send: (_: void, token): Promise<Place> => get(at(EndpointConst.DEFAULT_LOCATION), token),
  },
  getCurrentLocation: {
    command: 'GET_CURRENT_LOCATION',
    slot: 'getCurrentLocation',
    send: (wanted: { latLong: string }, token): Promise<Place> =>
      get(buildUrl(at(EndpointConst.CURRENT_LOCATION), wanted), token),
  },
});

export const { getUserZone } = locations.commands;
