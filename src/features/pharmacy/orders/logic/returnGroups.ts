import type { ReturnRequest } from '../../data/orders';
import { grouped } from './grouped';
import { stateText } from './stateText';

interface Returned {
  returnStatus: string;
  returnRequestList: ReturnRequest[] | null;
}

/** Groups returned products by their status. */
export function returnGroups(returned?: readonly Returned[] | null) {
  return grouped(returned ?? [], ({ returnStatus }) => returnStatus).map(([returnStatus, entries]) => {
    const items = entries.flatMap(({ returnRequestList }) => returnRequestList ?? []);
    return { returnStatus, items, count: items.reduce((sum, { quantity }) => sum + quantity, 0) };
  });
}

/** What comes back, or has come back. Of a rejected return nothing does. */
export const comingBack = (groups: ReturnType<typeof returnGroups>) =>
  groups
    .filter(({ returnStatus }) => stateText(returnStatus) !== 'OrderState.notReturned')
    .flatMap(({ items }) => items)
    .map(({ sku, quantity, sellingPrice, ...others }) => ({
      ...others,
      sku_id: sku,
      qty: quantity,
      list_price: sellingPrice,
    }));
