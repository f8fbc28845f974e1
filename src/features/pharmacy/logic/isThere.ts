import type { PharmacyProduct } from '../data/types';

/** Whether a product can be had now. Some records only say when it can't. */
export const isThere = ({
  inStock,
  outOfStock,
  out_of_stock,
}: Pick<PharmacyProduct, 'inStock' | 'outOfStock' | 'out_of_stock'>) =>
  inStock ?? !(outOfStock ?? out_of_stock);
