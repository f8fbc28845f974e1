/*
 * Fetches the records of one encounter as a FHIR bundle and hands on its entries alone, without
 * the bundle around them.
 */
import type { BundleEntry } from 'fhir/r4';
import { buildUrl } from '@/App/network/address';
import { EndpointConst } from '@/App/network/endpoints/endpoints';
import { requests } from '@/App/network/requests';
import { get } from '@/App/network/send';

export const records = requests('teleconsultant', {
  getMyPrescriptionDetails: {
    command: 'GET_MY_PRESCRIPTIONDETAILS',
    signal: 'GET_MY_PRESCRIPTIONDETAILS_API',
    slot: 'myPrescriptionDetails',
    owner: 'patient',
    async send(wanted: { _query: 'userRecord'; encounterId: string }, token): Promise<BundleEntry[]> {
      const address = EndpointConst.BASE_URL + EndpointConst.GET_MY_PRESCRIPTIONDETAILS;
      // A bundle with nothing in it may lack entry; the default then gives an empty list, so
      // callers can loop without a check.
      const { entry = [] } = await get(buildUrl(address, wanted), token);
      return entry;
    },
  },
});
