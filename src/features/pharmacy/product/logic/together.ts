import { toHundredths } from '@/base/analytics/items/item';
import type { CartLine } from '../../data/localCart';
import { priceOfItems, type CartItem } from '../../data/pharmacyCart';
import type { PharmacyProduct } from '../../data/types';
import { priceNow } from '../../logic/priceNow';
import { maxQuantityOf } from '../../shared/cart';

/** A product among those that are often bought together. */
export type Companion = PharmacyProduct & { special_price?: number };

export interface FbtEntry {
  product: Companion;
  isChosen: boolean;
  /** The cart has as many of it as there are, or its options have to be chosen on its page first. */
  isFull: boolean;
}

/**
 * All products are selected, unless their stock is in the cart already. `marks` are the changes of the selection by
 * hand.
 */
export function entriesOf(
  products: readonly Companion[],
  cart: readonly CartLine[],
  marks: Readonly<Record<string, boolean>>,
): FbtEntry[] {
  return products.map(product => {
    const { sku } = product;
    const isFull = maxQuantityOf(product) <= (cart.find(line => line.sku === sku)?.quantity ?? 0);
    return { product, isFull, isChosen: !isFull && (marks[sku] ?? true) };
  });
}

/** What one of each costs together. */
export const getSumOfFBT = (products: readonly Companion[]) =>
  toHundredths(products.reduce((sum, product) => sum + (priceNow(product) ?? 0), 0));

/** How many of these are in the cart, and what they cost there: the page may know another price. */
export function inCartOf(products: readonly Companion[], cart: readonly CartItem[]) {
  const skus = new Set(products.map(({ sku }) => sku));
  const lines = cart.filter(({ sku }) => skus.has(sku));
  return {
    count: lines.reduce((sum, { qty = 0 }) => sum + qty, 0),
    sum: priceOfItems(lines),
  };
}
