import type { Appointment } from 'fhir/r4';
import { PAYER_TYPE } from '@/base/constants/payments';
import { getExtension } from '@/base/helpers/fhir';
import { toMinorUnits } from '@/features/payment/shared/amounts';

/**
 * The fee that the advertising services get. If the insurance pays, that is the whole price, and not the patient's share.
 * An unknown fee is 0.
 */
export function consultingFee({ extension }: Appointment) {
  const isSelfPaid = getExtension(extension, 'payerType') === PAYER_TYPE.SELF_PAY.key;
  return (toMinorUnits(getExtension(extension, isSelfPaid ? 'paymentAmount' : 'netPrice')) ?? 0) / 100;
}
