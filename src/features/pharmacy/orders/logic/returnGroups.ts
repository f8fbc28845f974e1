import type { ReturnRequest } from '../../data/orders';
import { grouped } from './grouped';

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
