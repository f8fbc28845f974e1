import type { OrderKind } from './useOrder';
import type { Consultation } from './readConsultation';

/** What one big button below the whole can order. With two kinds of things to order, or late, each card has its own. */
export function standAloneOrder(
  isOrderable: Record<OrderKind, boolean>,
  { medicines, labTests, isExpired }: Consultation,
): OrderKind | undefined {
  if (isExpired || (medicines.length && labTests.length)) return undefined;
  return (['OrderPrescription', 'LabTest'] as const).find(kind => isOrderable[kind]);
}
