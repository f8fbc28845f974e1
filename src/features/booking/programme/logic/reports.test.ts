import type { Patient } from 'fhir/r4';
import { eventsOf } from '../../../../../testing/events';
import { toExtension } from '@/base/helpers/fhir';
import { reportRefusal } from './reports';

const refusal = (errorCode: number, code: string) => ({
  errorCode,
  data: { issue: [{ details: { coding: [{ code, display: 'No' }] } }] },
});
const unknown = { errorCode: 500 };
const patient = (status: string): Patient => ({
  resourceType: 'Patient',
  extension: [toExtension('status', status)],
});

it.each([
  ['DUPLICATE_INSURANCE_HIS_ID', refusal(409, 'DUPLICATE_INSURANCE_HIS_ID'), 'Verified', 0, 0],
  ['HIS_CONNECTOR_FAILS', refusal(409, 'HIS_CONNECTOR_FAILS'), 'Verified', 0, 1],
  ['DOCTOR_HISID_CONFLICT', refusal(409, 'DOCTOR_HISID_CONFLICT'), 'Under Review', 1, 1],
  ['another error', unknown, 'Verified', 1, 1],
  ['another error, while the profile is under review', unknown, 'Under Review', 0, 1],
])('%s is reported of the price and of the booking, or not', (_, error, status, ofPrice, ofBooking) => {
  const about = { params: {}, patient: patient(status) } as never;
  expect(eventsOf(() => reportRefusal(about, error))).toHaveLength(ofPrice);
  expect(eventsOf(() => reportRefusal(about, error, 'payviacards'))).toHaveLength(ofBooking);
});
