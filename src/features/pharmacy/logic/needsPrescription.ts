import type { PharmacyProduct } from '../data/types';

/** Whether a product is sold on a doctor's prescription alone. Parts of the catalogue have names of their own for it. */
export const needsPrescription = ({
  isRxRequired,
  isRxProduct,
}: Pick<PharmacyProduct, 'isRxRequired' | 'isRxProduct'>) => !!(isRxRequired || isRxProduct);
