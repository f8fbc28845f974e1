import type { Consultation } from './readConsultation';
import type { OrderKind } from './useOrder';

/**
 * What the large button below the consultation can order. If there are both medicines and tests, or if the consultation
 * has expired, each card has its own button instead.
 */
export function getOnlyOrderKind(
  isOrderable: Record<OrderKind, boolean>,
  { medicines, labTests, isExpired }: Consultation,
): OrderKind | undefined {
  if (isExpired || (medicines.length && labTests.length)) return undefined;
  return (['OrderPrescription', 'LabTest'] as const).find(kind => isOrderable[kind]);
}
