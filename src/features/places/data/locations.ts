import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { requests } from '@/server/network/requests';
import { get } from '@/server/network/send';
import type { UserZone } from '@/base/store/singletons/run/places';
import { device } from '@/platform/device';

const at = (path: string) => EndpointConst.BASE_URL + path;

/** What the server makes of a place, or of a device whose place it knows. */
export const locations = requests('epharmacy', {
  getUserZone: {
    command: 'GET_USER_ZONE',
    slot: 'getUserZone',
    send: async (_, token): Promise<UserZone> =>
      get(`${at(EndpointConst.GET_USER_ZONE)}?deviceId=${encodeURIComponent(await device.id())}`, token),
  },
});

export const { getUserZone } = locations.commands;
