import type { PharmacyProduct } from '../data/types';

/** Some parts of the catalogue have other fields for the prices. */
type Priced = Partial<Pick<PharmacyProduct, 'price' | 'specialPrice' | 'price_str'>> & {
  special_price?: number;
};

/** The number in "1,299.00" or "AED 12". */
function amountIn(price?: string | number) {
  const [number] = /\d+(\.\d+)?/.exec(String(price ?? '').replaceAll(',', '')) ?? [];
  return number === undefined ? undefined : Number(number);
}

/**
 * The current price of one unit, or undefined if it is unknown. A special price of 0 means that there is no discount,
 * not that the product is free.
 */
export const priceNow = ({ specialPrice, special_price, price_str, price }: Priced) =>
  Number(specialPrice) || Number(special_price) || (amountIn(price_str) ?? amountIn(price));
