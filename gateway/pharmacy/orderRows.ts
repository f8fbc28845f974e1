import type { BoughtLine, PlacedOrder } from '../records.ts';

/** The quantity of each product. */
export type Quantities = Record<string, number>;

/**
 * How many of these products are in each row of an order: the first row is used up before the next one. A free pack counts
 * only together with all packs that were bought.
 */
export function distributeOverRows(bought: readonly BoughtLine[], quantities: Quantities) {
  const remaining = { ...quantities };
  const counts = bought.map(({ sku, quantity, isFree }) => {
    const count = isFree ? 0 : Math.min(quantity, remaining[sku] ?? 0);
    remaining[sku] = (remaining[sku] ?? 0) - count;
    return count;
  });
  const isComplete = (sku: string) =>
    bought.every((row, index) => row.sku !== sku || row.isFree || counts[index] === row.quantity);
  return bought.map(({ sku, quantity, isFree }, index) =>
    isFree && isComplete(sku) ? quantity : counts[index]!,
  );
}

/** A row of an order, with the numbers of packs that were cancelled and that are still ordered. */
export type OrderRow = BoughtLine & { cancelledCount: number; remainingCount: number };

export function withRemainingCounts(bought: readonly BoughtLine[], cancelled: Quantities = {}): OrderRow[] {
  const counts = distributeOverRows(bought, cancelled);
  return bought.map((row, index) => ({
    ...row,
    cancelledCount: counts[index]!,
    remainingCount: row.quantity - counts[index]!,
  }));
}

/**
 * Requests name a product, but not its package. If one package contains exactly this quantity, it is the one that is meant:
 * its row is moved to the front, so that the products are taken from there.
 */
export function moveToFront(
  order: PlacedOrder,
  cancelled: Quantities,
  { sku, quantity }: Pick<BoughtLine, 'sku' | 'quantity'>,
) {
  const matchingIndex = withRemainingCounts(order.bought, cancelled).findIndex(
    row => row.sku === sku && row.remainingCount === quantity && !row.isFree,
  );
  const row = order.bought[matchingIndex];
  if (row) order.bought = [row, ...order.bought.filter(otherRow => otherRow !== row)];
}
