import type { AddressDetails } from './addressDetails';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { requests } from '@/server/network/requests';
import { get } from '@/server/network/send';
import type { UserZone } from '@/base/store/singletons/run/places';
import { device } from '@/platform/device';

const at = (path: string) => EndpointConst.BASE_URL + path;

/** What the server makes of a place, or of a device whose place it knows. */
export const locations = requests('epharmacy', {
  getDefaultLocation: {
    command: 'GET_DEFAULT_LOCATION',
    signal: 'GET_DEFAULT_LOCATION_API',
    slot: 'getDefaultLocation',
    owner: 'everyone',
    send: (_, token) => get<{ data: Partial<AddressDetails> }>(at(EndpointConst.DEFAULT_LOCATION), token),
  },
  getCurrentLocation: {
    command: 'GET_CURRENT_LOCATION',
    signal: 'GET_CURRENT_LOCATION_API',
    slot: 'getCurrentLocation',
    send: ({ latLong }: { latLong: string }, token) =>
      get<{ data: Partial<AddressDetails> }>(
        `${at(EndpointConst.CURRENT_LOCATION)}?latLong=${encodeURIComponent(latLong)}`,
        token,
      ),
  },
  getUserZone: {
    command: 'GET_USER_ZONE',
    signal: 'GET_USER_ZONE_API',
    slot: 'getUserZone',
    send: async (_, token): Promise<UserZone> =>
      get(`${at(EndpointConst.GET_USER_ZONE)}?deviceId=${encodeURIComponent(await device.id())}`, token),
  },
});

export const { getUserZone } = locations.commands;
