import type { ReturnRequest } from '../../data/orders';
import { groupBy } from './groupBy';

interface ReturnEntry {
  returnStatus: string;
  returnRequestList: ReturnRequest[] | null;
}

/** Groups returned products by their status. */
export function groupReturns(returnEntries?: readonly ReturnEntry[] | null) {
  return groupBy(returnEntries ?? [], ({ returnStatus }) => returnStatus).map(([returnStatus, entries]) => {
    const items = entries.flatMap(({ returnRequestList }) => returnRequestList ?? []);
    return { returnStatus, items, count: items.reduce((sum, { quantity }) => sum + quantity, 0) };
  });
}

/** The service reports the status as a text for people, in their language. */
const rejected = /reject|refuse|ر\p{M}*ف\p{M}*و?ض/iu;

/** The items that have been returned or are on their way back. Rejected returns aren't included. */
export const getReturnedItems = (groups: ReturnType<typeof groupReturns>) =>
  groups
    .filter(({ returnStatus }) => !rejected.test(returnStatus))
    .flatMap(({ items }) => items)
    .map(({ sku, quantity, sellingPrice, ...others }) => ({
      ...others,
      sku_id: sku,
      qty: quantity,
      list_price: sellingPrice,
    }));
