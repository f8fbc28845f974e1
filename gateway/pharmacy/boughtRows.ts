import type { BoughtLine, PlacedOrder } from '../records.ts';

/** How many of each product. */
export type Quantities = Record<string, number>;

/**
 * How many of these are in each row of an order: as many as there are in the first, then in the next. What was free goes
 * with the last that was bought.
 */
export function inRows(bought: readonly BoughtLine[], quantities: Quantities) {
  const open = { ...quantities };
  const counts = bought.map(({ sku, quantity, isFree }) => {
    const count = isFree ? 0 : Math.min(quantity, open[sku] ?? 0);
    open[sku] = (open[sku] ?? 0) - count;
    return count;
  });
  const isWhole = (sku: string) =>
    bought.every((row, place) => row.sku !== sku || row.isFree || counts[place] === row.quantity);
  return bought.map(({ sku, quantity, isFree }, place) =>
    isFree && isWhole(sku) ? quantity : counts[place]!,
  );
}

/** A row with how many of it were called off, and how many are still ordered. */
export type StandingLine = BoughtLine & { gone: number; left: number };

export function standing(bought: readonly BoughtLine[], cancelled: Quantities = {}): StandingLine[] {
  const counts = inRows(bought, cancelled);
  return bought.map((row, place) => ({ ...row, gone: counts[place]!, left: row.quantity - counts[place]! }));
}

/**
 * A request names a product, not its package. Where one holds just so many, that is meant: its row becomes the first from
 * which they are taken.
 */
export function putFirst(
  order: PlacedOrder,
  cancelled: Quantities,
  { sku, quantity }: Pick<BoughtLine, 'sku' | 'quantity'>,
) {
  const meant = standing(order.bought, cancelled).findIndex(
    row => row.sku === sku && row.left === quantity && !row.isFree,
  );
  const row = order.bought[meant];
  if (row) order.bought = [row, ...order.bought.filter(other => other !== row)];
}
