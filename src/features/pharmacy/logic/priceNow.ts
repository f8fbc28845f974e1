import type { PharmacyProduct } from '../data/types';

/** Parts of the catalogue have other names for it. */
type Priced = Partial<Pick<PharmacyProduct, 'price' | 'specialPrice' | 'price_str'>> & {
  special_price?: number;
};

/** The number in "1,299.00" or "AED 12". */
function amountIn(price?: string | number) {
  const [number] = /\d+(\.\d+)?/.exec(String(price ?? '').replaceAll(',', '')) ?? [];
  return number === undefined ? undefined : Number(number);
}

/**
 * What one of a product costs now, if anybody says so. The catalogue writes 0 where nothing is reduced, which doesn't
 * mean free.
 */
export const priceNow = ({ specialPrice, special_price, price_str, price }: Priced) =>
  Number(specialPrice) || Number(special_price) || (amountIn(price_str) ?? amountIn(price));
