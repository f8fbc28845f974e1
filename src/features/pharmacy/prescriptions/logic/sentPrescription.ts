import { nameOf, type ProfileEntry } from '@/server/session/profileEntry';
import type { RxSentParams } from '../params';

/** What pages outside this repository have sent: with whole records. */
interface GivenRecords extends Omit<RxSentParams, 'insurer' | 'patientName' | 'orderId'> {
  selectedProfile?: ProfileEntry;
  insuranceDetails?: { resource?: { policyHolder?: { display?: string } } } | null;
  apiResponse?: { orderId?: string } | null;
}

/** A prescription that is on its way: for whom, who pays, and its order. */
export function sentPrescription(given: RxSentParams | GivenRecords): RxSentParams {
  if ('patientName' in given) return given;
  const { selectedProfile, insuranceDetails, apiResponse, ...others } = given;
  return {
    ...others,
    patientName: selectedProfile?.resource ? nameOf(selectedProfile.resource) : '',
    insurer: insuranceDetails?.resource?.policyHolder?.display,
    orderId: apiResponse?.orderId,
  };
}
