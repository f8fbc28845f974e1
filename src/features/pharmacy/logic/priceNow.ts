import type { PharmacyProduct } from '../data/types';

/** Older parts of the catalogue have another name for it. */
type Priced = Pick<PharmacyProduct, 'price' | 'specialPrice'> & { special_price?: number };

/** What one of a product costs now. The catalogue writes 0 where nothing is reduced, which doesn't mean free. */
export const priceNow = ({ specialPrice, special_price, price }: Priced) =>
  Number(specialPrice) || Number(special_price) || Number(price) || 0;
