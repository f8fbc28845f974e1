/*
 * Two reads about consultations, one fetching a single appointment by its id and one asking
 * whether a user may book under the programme. The send of each entry puts the address together
 * and hands it to get along with the token.
 */
import type { Appointment } from 'fhir/r4';
import { EndpointConst } from '@/App/network/endpoints/endpoints';
import { requests } from '@/App/network/requests';
import { get } from '@/App/network/send';

/** Whether a member of the care programme may book one of its consultations. */
interface Eligibility {
  /**
   * Each of these may be absent, so undefined is a possible answer besides false.
   */
  bookAppointmentEligibility?: boolean;
  newCdmPatient?: boolean;
  diagnoses?: unknown;
}

export const appointments = requests(['teleconsultant', 'velmocore'], {
  getAppointmentDetails: {
    command: 'GET_APPOINTMENT_DETAILS',
    signal: 'GET_APPOINTMENT_DETAILS_API',
    slot: 'getAppointmentDetailsApi',
    owner: 'patient',
    serve: 'every',
    showsLoader: 'unless-told',
    // The id is encoded because it becomes one segment of the path: a/b goes out as a%2Fb and so
    // can't lead to another address.
    send: (id: string, token): Promise<Appointment> =>
      get(`${EndpointConst.BASE_URL}${EndpointConst.APPOINTMENT_URL}/${encodeURIComponent(id)}`, token),
  },
  checkCDMAppointmentEligibility: {
    command: 'CHECK_CDM_APPOINTMENT_ELIGIBILITY',
    signal: 'CHECK_CDM_APPOINTMENT_ELIGIBILITY_API',
    slot: 'checkCdmAppointmentEligibility',
    send: ({ userId }: { userId: string }, token): Promise<Eligibility> =>
      get(
        `${EndpointConst.BASE_URL}${EndpointConst.APPOINTMENT_SERVICE_REST_URL}/${encodeURIComponent(userId)}/checkCdmAppointmentEligibility`,
        token,
      ),
  },
});
