import { getExtension } from '@/base/helpers/fhir';
import type { CheckoutParams } from './params';
import { useRxDelivery } from './useRxDelivery';
import type { useVisitWish } from './useVisitWish';
import type { CheckoutVariant } from './variants';

/** Whether the medicines of a visit can be brought home, and whether it takes an address for that. */
export function useMedicines(
  variant: CheckoutVariant,
  params: CheckoutParams,
  { isVideo, payer }: ReturnType<typeof useVisitWish>,
  isSaudi: boolean,
) {
  const { bringsMedicines = false, isAtOnce = false } = variant;
  // In Saudi Arabia they are brought for the care programme only.
  const isOffered = bringsMedicines || isAtOnce || (!isSaudi && !variant.isQuick);
  const delivery = useRxDelivery(params, isOffered, isVideo, { isAlways: bringsMedicines, variant });
  return {
    delivery,
    isOffered,
    // Who is seen at once gets the medicines at once, if not from the programme then where they live.
    needsAddress:
      bringsMedicines ||
      (isAtOnce && (payer.isInsured || !getExtension(payer.card?.resource.extension, 'isCdmAppointment'))),
  };
}
