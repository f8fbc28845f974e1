import type { PharmacyProduct } from '../data/types';
import { maxQuantityOf } from '../shared/cart';
import { isInStock } from './isInStock';
import { needsPrescription } from './needsPrescription';

/** The packs of a product that cost less, as far as the stock allows beside those in the cart. */
export const packsOf = (product: PharmacyProduct, inCart = 0) =>
  isInStock(product) && !needsPrescription(product)
    ? (product.tierPrices ?? []).filter(({ quantity }) => inCart + quantity <= maxQuantityOf(product))
    : [];
