import { toHundredths } from '@/base/analytics/items/item';
import type { CartLine } from '../../data/localCart';
import type { PharmacyProduct } from '../../data/types';
import { costOf, priceNow } from '../../logic/priceNow';
import { mostOf } from '../../shared/cart';

/** A product among those that are often bought together. */
export type Companion = PharmacyProduct & { special_price?: number };

export interface FbtEntry {
  product: Companion;
  isChosen: boolean;
  /** The cart has as many of it as there are, or its options have to be chosen on its page first. */
  isFull: boolean;
}

/** Each can be taken once more, unless nothing is left of it. `marks` says what somebody has changed by hand. */
export function entriesOf(
  products: readonly Companion[],
  cart: readonly CartLine[],
  marks: Readonly<Record<string, boolean>>,
): FbtEntry[] {
  return products.map(product => {
    const { sku } = product;
    const isFull = mostOf(product) <= (cart.find(line => line.sku === sku)?.quantity ?? 0);
    return { product, isFull, isChosen: !isFull && (marks[sku] ?? true) };
  });
}

/** What one of each costs together. */
export const getSumOfFBT = (products: readonly Companion[]) =>
  toHundredths(products.reduce((sum, product) => sum + priceNow(product), 0));

/** How many of these are in the cart, and what they cost. A product that is named twice counts once. */
export function inCartOf(products: readonly Companion[], cart: readonly CartLine[]) {
  const bySku = new Map(products.map(product => [product.sku, product]));
  const lines = cart.flatMap(({ sku, quantity }) => {
    const product = bySku.get(sku);
    return product ? [{ quantity, cost: costOf(product, quantity) }] : [];
  });
  return {
    count: lines.reduce((sum, line) => sum + line.quantity, 0),
    sum: toHundredths(lines.reduce((sum, line) => sum + line.cost, 0)),
  };
}
