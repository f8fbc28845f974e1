import type { PharmacyProduct } from '../data/types';

/** Whether a product is in stock. Some records only have a field that is set if the product is sold out. */
export const isInStock = ({
  inStock,
  outOfStock,
  out_of_stock,
}: Pick<PharmacyProduct, 'inStock' | 'outOfStock' | 'out_of_stock'>) =>
  inStock ?? !(outOfStock ?? out_of_stock);
