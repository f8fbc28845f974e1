import type { PharmacyProduct } from '../data/types';
import { maxQuantityOf } from '../shared/cart';
import { isInStock } from './isInStock';
import { needsPrescription } from './needsPrescription';

/** The discounted packs of a product for which the stock is sufficient, in addition to the quantity in the cart. */
export const packsOf = (product: PharmacyProduct, inCart = 0) =>
  isInStock(product) && !needsPrescription(product)
    ? (product.tierPrices ?? []).filter(({ quantity }) => inCart + quantity <= maxQuantityOf(product))
    : [];
