import type { DeliveryParams, ProgrammeParams } from './params';

/**
 * The second step needs the results of the first: the patient, the doctor's time and the price. If they are missing,
 * the first step opens instead.
 */
export function requireFirstStep(params: ProgrammeParams & Partial<DeliveryParams>): ProgrammeParams {
  if (params.consultationStep !== 2 || params.selectedProfile) return params;
  const { consultationStep: _step, chargeApiResponse: _price, ...rest } = params;
  return rest;
}
