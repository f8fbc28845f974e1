import type { PharmacyProduct } from '../data/types';

/** Older parts of the catalogue have another name for it. */
type Priced = Pick<PharmacyProduct, 'price' | 'specialPrice'> & { special_price?: number };

/** What one of a product costs now. The catalogue writes 0 where nothing is reduced, which doesn't mean free. */
export const priceNow = ({ specialPrice, special_price, price }: Priced) =>
  Number(specialPrice) || Number(special_price) || Number(price) || 0;

/** What so many of it cost: several may cost less together. */
export function costOf(product: Priced & Pick<PharmacyProduct, 'tierPrices'>, quantity: number) {
  const pack = product.tierPrices?.findLast(tier => quantity >= tier.quantity);
  return quantity * (pack ? pack.price / pack.quantity : priceNow(product));
}
