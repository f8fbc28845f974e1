import type { Reason } from '@/components/sheets/ReasonSheet';
import type { PackedLine } from '../params';
import { grouped } from './grouped';

export interface ChosenReturn {
  item: PackedLine;
  reason: Reason;
}

/** Products with their reasons, by the package in which they came. */
export const returnList = (chosen: readonly ChosenReturn[]) =>
  grouped(chosen, ({ item }) => item.consignmentId ?? '').map(([consignmentId, products]) => ({
    consignmentId,
    consignmentProducts: products.map(({ item, reason }) => ({
      sku: item.sku_id,
      quantity: item.qty,
      returnReason: [reason.value],
    })),
  }));
