import type { Reason } from '@/components/sheets/ReasonSheet';
import type { PackageItem } from '../params';
import { groupBy } from './groupBy';

export interface SelectedReturn {
  item: PackageItem;
  reason: Reason;
}

/**
 * Converts products with their reasons to the service's format: grouped by the package in which they were delivered.
 */
export const returnList = (selectedReturns: readonly SelectedReturn[]) =>
  groupBy(selectedReturns, ({ item }) => item.consignmentId ?? '').map(([consignmentId, products]) => ({
    consignmentId,
    consignmentProducts: products.map(({ item, reason }) => ({
      sku: item.sku_id,
      quantity: item.qty,
      returnReason: [reason.value],
    })),
  }));
