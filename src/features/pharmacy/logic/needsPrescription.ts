import type { PharmacyProduct } from '../data/types';

/** Whether a product is sold only on prescription. Some parts of the catalogue have another field for this. */
export const needsPrescription = ({
  isRxRequired,
  isRxProduct,
}: Pick<PharmacyProduct, 'isRxRequired' | 'isRxProduct'>) => !!(isRxRequired || isRxProduct);
