import { toHundredths } from '@/base/analytics/items/item';
import type { CartLine } from '../../data/localCart';
import { priceOfItems, type CartItem } from '../../data/pharmacyCart';
import type { PharmacyProduct } from '../../data/types';
import { priceNow } from '../../logic/priceNow';
import { maxQuantityOf } from '../../shared/cart';

/** A product that is frequently bought together (FBT) with another one. */
export type RelatedProduct = PharmacyProduct & { special_price?: number };

export interface FbtEntry {
  product: RelatedProduct;
  isSelected: boolean;
  /**
   * No more units can be added: the cart contains the whole stock, or the product's options have to be chosen first.
   */
  isAtLimit: boolean;
}

/**
 * All products are selected at first, unless their whole stock is in the cart. `selection` contains the buyer's
 * changes.
 */
export function getFbtEntries(
  products: readonly RelatedProduct[],
  cart: readonly CartLine[],
  selection: Readonly<Record<string, boolean>>,
): FbtEntry[] {
  return products.map(product => {
    const { sku } = product;
    const isAtLimit = maxQuantityOf(product) <= (cart.find(line => line.sku === sku)?.quantity ?? 0);
    return { product, isAtLimit, isSelected: !isAtLimit && (selection[sku] ?? true) };
  });
}

/** The current price of one unit of each product. */
export const getSumOfFBT = (products: readonly RelatedProduct[]) =>
  toHundredths(products.reduce((sum, product) => sum + (priceNow(product) ?? 0), 0));

/** The quantity of these products in the cart, and their total price in the cart. The page may show other prices. */
export function getCartSummary(products: readonly RelatedProduct[], cart: readonly CartItem[]) {
  const skus = new Set(products.map(({ sku }) => sku));
  const lines = cart.filter(({ sku }) => skus.has(sku));
  return {
    count: lines.reduce((sum, { qty = 0 }) => sum + qty, 0),
    total: priceOfItems(lines),
  };
}
