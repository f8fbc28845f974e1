import type { PharmacyProduct } from '../data/types';
import { mostOf } from '../shared/cart';
import { isThere } from './isThere';
import { needsPrescription } from './needsPrescription';

/** Several of a product for less, as far as there are so many of it beside those in the cart. */
export const packsOf = (product: PharmacyProduct, inCart = 0) =>
  isThere(product) && !needsPrescription(product)
    ? (product.tierPrices ?? []).filter(({ quantity }) => inCart + quantity <= mostOf(product))
    : [];
