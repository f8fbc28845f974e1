import { defineRequests } from '@/server/network/defineRequests';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { get } from '@/server/network/send';
import { buildUrl, recordUrl } from '@/server/network/url';
import type { ClinicItem, CmsFacilityAttributes } from './types';

/** The user's location, filters, and the page of the list. */
type ClinicParams = Record<string, string | number | boolean | undefined>;

export const clinics = defineRequests('teleconsultant', {
  getClinicDetails: {
    command: 'GET_CLINIC_DETAILS',
    slot: 'clinicDetails',
    owner: 'everyone',
    send: ({ id, ...params }: ClinicParams & { id: string }, token): Promise<{ data?: ClinicItem }> =>
      get(buildUrl(EndpointConst.BASE_URL + recordUrl(EndpointConst.CLINIC_DETAILS, id), params), token),
  },
  getClinicList: {
    command: 'GET_CLINIC_LIST',
    slot: 'clinicList',
    owner: 'everyone',
    take: 'every',
    send: (params: ClinicParams, token): Promise<{ data?: ClinicItem[]; totalSearchHits?: number }> =>
      get(buildUrl(EndpointConst.BASE_URL + EndpointConst.CLINIC_DETAILS, params), token),
  },
  getCmsClinicDetails: {
    command: 'GET_CMS_CLINIC_DETAILS',
    slot: 'cmsClinicDetails',
    owner: 'everyone',
    send: (
      params: ClinicParams & { facilityId: string },
      token,
    ): Promise<{
      data?: { facilityDetails?: { qmxId?: string; facilityAttributes?: CmsFacilityAttributes } };
    }> => get(buildUrl(EndpointConst.BASE_URL + EndpointConst.CMS_CLINIC_DETAILS, params), token),
    requiredFields: 'data.facilityDetails.facilityAttributes.facilityName',
  },
});

export const { getClinicList, getCmsClinicDetails } = clinics.commands;
