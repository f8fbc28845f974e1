import { isRTL } from '@/base/texts/language';

/** 12 as "12", "12.5" as "12.50". What is no number, as "-" for a fee that isn't known yet, stays as it is. */
export function convertWithPrecision(value: string | number) {
  const text = String(value);
  const amount = Number(text);
  if (!text.trim() || Number.isNaN(amount)) return text;
  return text.includes('.') ? amount.toFixed(2) : String(amount);
}

/** "AED 12.50", from right to left "12.50 درهم". */
export const getPriceWithCurrency = (value: string | number, currency: string) =>
  (isRTL() ? [convertWithPrecision(value), currency] : [currency, convertWithPrecision(value)]).join(' ');

/** Writes amounts that stand together: if one of them has decimals, all have two. */
export function priceWriter(together: readonly unknown[], currency: string) {
  const hasDecimals = together.some(amount => String(amount).includes('.'));
  return (amount: string | number) => {
    const exact = hasDecimals && !Number.isNaN(Number(amount));
    return getPriceWithCurrency(exact ? Number(amount).toFixed(2) : amount, currency);
  };
}
