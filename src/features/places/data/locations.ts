import type { UserZone } from '@/base/store/singletons/run/places';
import { device } from '@/platform/device';
import { defineRequests } from '@/server/network/defineRequests';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { get } from '@/server/network/send';
import { buildUrl } from '@/server/network/url';
import type { AddressDetails } from './addressDetails';

interface PlaceResponse {
  data?: Partial<AddressDetails>;
}

const getUrl = (path: string) => EndpointConst.BASE_URL + path;

/** Places and zones that the server finds for a position, or for a device whose position it knows. */
export const locations = defineRequests('epharmacy', {
  getUserZone: {
    command: 'GET_USER_ZONE',
    slot: 'getUserZone',
    send: async (_, token): Promise<UserZone> =>
      get(`${getUrl(EndpointConst.GET_USER_ZONE)}?deviceId=${encodeURIComponent(await device.id())}`, token),
  },
  getDefaultLocation: {
    command: 'GET_DEFAULT_LOCATION',
    slot: 'getDefaultLocation',
    owner: 'everyone',
    send: (_: void, token): Promise<PlaceResponse> => get(getUrl(EndpointConst.DEFAULT_LOCATION), token),
  },
  getCurrentLocation: {
    command: 'GET_CURRENT_LOCATION',
    slot: 'getCurrentLocation',
    send: (params: { latLong: string }, token): Promise<PlaceResponse> =>
      get(buildUrl(getUrl(EndpointConst.CURRENT_LOCATION), params), token),
  },
});

export const { getUserZone } = locations.commands;
