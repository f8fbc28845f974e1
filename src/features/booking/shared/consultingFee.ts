import type { Appointment } from 'fhir/r4';
import { PAYER_TYPE } from '@/base/constants/payments';
import { getExtension } from '@/base/helpers/fhir';
import { toMinorUnits } from '@/features/payment/shared/amounts';

/**
 * The fee that is reported to the advertising services. If the insurance pays, this is the whole price, not the
 * patient's share. An unknown fee is reported as 0.
 */
export function consultingFee({ extension }: Appointment) {
  const isSelfPaid = getExtension(extension, 'payerType') === PAYER_TYPE.SELF_PAY.key;
  return (toMinorUnits(getExtension(extension, isSelfPaid ? 'paymentAmount' : 'netPrice')) ?? 0) / 100;
}
