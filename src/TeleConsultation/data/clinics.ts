/*
 * Asks for the details of a clinic, with the facility, the position and the page size carried in
 * the address that buildUrl makes.
 */
import { buildUrl } from '@/App/network/address';
import { EndpointConst } from '@/App/network/endpoints/endpoints';
import { requests } from '@/App/network/requests';
import { get } from '@/App/network/send';

interface Wanted {
  facilityId: string;
  lat: string;
  long: string;
  pageSize: number;
}

interface Clinic {
  /**
   * Optional at each level, so a reader has to allow for a gap anywhere on the way down to the
   * attributes.
   */
  data?: { facilityDetails?: { qmxId?: string; facilityAttributes?: Record<string, any> } };
}

export const clinics = requests('teleconsultant', {
  getCmsClinicDetails: {
    command: 'GET_CMS_CLINIC_DETAILS',
    signal: 'GET_CMS_CLINIC_DETAILS_API',
    slot: 'cmsClinicDetails',
    owner: 'everyone',
    send: (wanted: Wanted, token): Promise<Clinic> =>
      get(buildUrl(EndpointConst.BASE_URL + EndpointConst.CMS_CLINIC_DETAILS, { ...wanted }), token),
  },
});
