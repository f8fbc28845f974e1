import { currentLanguage } from '@/base/texts/text';
import { defineRequests } from '@/server/network/defineRequests';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { get } from '@/server/network/send';

/** A hospital, clinic or other place of the group or of a partner. Its texts are ready to be shown. */
export interface Facility {
  id: string | number;
  name: string;
  /** Such as "Clinic". */
  facility_type?: string;
  image?: string;
  timing?: string;
  address?: string;
  distance?: string;
  mobileLink?: string;
}

const facilities = defineRequests('homeScreenReducer', {
  getFacilityApiList: {
    command: 'GET_FACILITY_LIST',
    slot: 'GET_FACILITY_LIST',
    showsLoader: false,
    owner: 'everyone',
    send: (
      { latitude, longitude }: { latitude: string; longitude: string },
      token,
    ): Promise<{ data?: Facility[] }> =>
      get(EndpointConst.FACILITY_END_POINT(currentLanguage()), token, undefined, {
        'x-latitude': latitude,
        'x-longitude': longitude,
      }),
  },
});

export const { getFacilityApiList } = facilities.commands;
