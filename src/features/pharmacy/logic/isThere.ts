import type { PharmacyProduct } from '../data/types';

/** Whether a product can be had now. Some records only say when it can't. */
export const isThere = ({ inStock, outOfStock }: Pick<PharmacyProduct, 'inStock' | 'outOfStock'>) =>
  inStock ?? !outOfStock;
