import { getExtension } from '@/base/helpers/fhir';
import type { CheckoutParams } from './params';
import { useRxDelivery } from './useRxDelivery';
import type { useVisitChoice } from './useVisitChoice';
import type { CheckoutVariant } from './variants';

/** Whether the medicines of a visit can be delivered, and whether an address is needed before booking. */
export function useMedicines(
  variant: CheckoutVariant,
  params: CheckoutParams,
  { isVideo, payer }: ReturnType<typeof useVisitChoice>,
  isSaudi: boolean,
) {
  const { deliversMedicines = false, isInstant = false } = variant;
  // Saudi Arabia only has deliveries for the care programme and for instant visits.
  const isOffered = deliversMedicines || isInstant || (!isSaudi && !variant.isQuick);
  const delivery = useRxDelivery(params, isOffered, isVideo, { isAlways: deliversMedicines, variant });
  return {
    delivery,
    isOffered,
    // After an instant visit the medicines are delivered immediately, so the address has to be known. Members of the
    // care programme who pay themselves are the exception.
    needsAddress:
      deliversMedicines ||
      (isInstant && (payer.isInsured || !getExtension(payer.card?.resource.extension, 'isCdmAppointment'))),
  };
}
