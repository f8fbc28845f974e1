import { nameOf, type ProfileEntry } from '@/server/session/profileEntry';
import type { RxSentParams } from '../params';

/** The parameters of pages outside this repository, which pass complete records. */
interface OutsideParams extends Omit<RxSentParams, 'insurer' | 'patientName' | 'orderId'> {
  selectedProfile?: ProfileEntry;
  insuranceDetails?: { resource?: { policyHolder?: { display?: string } } } | null;
  apiResponse?: { orderId?: string } | null;
}

/** Converts the parameters of pages outside this repository. */
export function toRxSentParams(params: RxSentParams | OutsideParams): RxSentParams {
  if ('patientName' in params) return params;
  const { selectedProfile, insuranceDetails, apiResponse, ...rest } = params;
  return {
    ...rest,
    patientName: selectedProfile?.resource ? nameOf(selectedProfile.resource) : '',
    insurer: insuranceDetails?.resource?.policyHolder?.display,
    orderId: apiResponse?.orderId,
  };
}
