import type { DeliveryParams, ProgrammeParams } from './params';

/**
 * The second step needs what the first has found out: the patient, the doctor's time and the price. Whoever opens it without
 * these gets the first.
 */
export function fromFirstStep(given: ProgrammeParams & Partial<DeliveryParams>): ProgrammeParams {
  if (given.consultationStep !== 2 || given.selectedProfile) return given;
  const { consultationStep: _step, chargeApiResponse: _price, ...params } = given;
  return params;
}
