import type { PharmacyProduct } from '../data/types';

/** Whether a product is in stock. Some records only say when it isn't. */
export const isInStock = ({
  inStock,
  outOfStock,
  out_of_stock,
}: Pick<PharmacyProduct, 'inStock' | 'outOfStock' | 'out_of_stock'>) =>
  inStock ?? !(outOfStock ?? out_of_stock);
