import { buildUrl, recordUrl } from '@/server/network/address';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { defineRequests } from '@/server/network/defineRequests';
import { get } from '@/server/network/send';
import type { ClinicItem, CmsFacilityAttributes } from './types';

/** Where somebody is, and which page. */
type Wanted = Record<string, string | number | boolean | undefined>;

export const clinics = defineRequests('teleconsultant', {
  getClinicDetails: {
    command: 'GET_CLINIC_DETAILS',
    slot: 'clinicDetails',
    owner: 'everyone',
    send: ({ id, ...wanted }: Wanted & { id: string }, token): Promise<{ data?: ClinicItem }> =>
      get(buildUrl(EndpointConst.BASE_URL + recordUrl(EndpointConst.CLINIC_DETAILS, id), wanted), token),
  },
  getClinicList: {
    command: 'GET_CLINIC_LIST',
    slot: 'clinicList',
    owner: 'everyone',
    take: 'every',
    send: (wanted: Wanted, token): Promise<{ data?: ClinicItem[]; totalSearchHits?: number }> =>
      get(buildUrl(EndpointConst.BASE_URL + EndpointConst.CLINIC_DETAILS, wanted), token),
  },
  getCmsClinicDetails: {
    command: 'GET_CMS_CLINIC_DETAILS',
    slot: 'cmsClinicDetails',
    owner: 'everyone',
    send: (
      wanted: Wanted & { facilityId: string },
      token,
    ): Promise<{
      data?: { facilityDetails?: { qmxId?: string; facilityAttributes?: CmsFacilityAttributes } };
    }> => get(buildUrl(EndpointConst.BASE_URL + EndpointConst.CMS_CLINIC_DETAILS, wanted), token),
    requiredFields: 'data.facilityDetails.facilityAttributes.facilityName',
  },
});

export const { getClinicList, getCmsClinicDetails } = clinics.commands;
