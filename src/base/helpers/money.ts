import { CURRENCY } from '@/base/constants/app';
import { getLocalizedText } from '@/base/texts/text';

/** 12 as "12", 12.5 as "12.50". What is no number, as "-" for a fee that isn't known yet, stays as it is. */
export function convertWithPrecision(value: string | number) {
  const text = String(value);
  const amount = Number(text);
  if (!text.trim() || Number.isNaN(amount)) return text;
  return text.includes('.') ? amount.toFixed(2) : String(amount);
}

/** 1309 as "1,309". */
export function withThousands(number: string | number) {
  const [whole = '', ...decimals] = String(number).split('.');
  return [whole.replace(/\d(?=(\d{3})+$)/g, '$&,'), ...decimals].join('.');
}

const names = { [CURRENCY.AE]: 'Fee.AE', [CURRENCY.SA]: 'Fee.SA' } as const;
const codes = Object.keys(names) as (keyof typeof names)[];

/** Of a code or a name in the language in use; nothing for what is no market's money. */
const codeOf = (currency: string) =>
  codes.find(code => code === currency || getLocalizedText(names[code]) === currency);

/** "AED", in Arabic "درهم": the money as such, beside a field for an amount. */
export function currencyName(currency: string) {
  const code = codeOf(currency);
  return code ? getLocalizedText(names[code]) : currency;
}

/**
 * "AED 1,309", in Arabic "1,309 دراهم": the word follows the number, but for parts of a unit. The currency is given by
 * its code, or its name in the language in use.
 */
export function getPriceWithCurrency(value: string | number, currency: string) {
  const text = convertWithPrecision(value);
  const amount = withThousands(text);
  const code = codeOf(currency);
  if (!code) return `${currency}\u00a0${amount}`;
  const isWhole = /^\d+$/.test(text);
  return getLocalizedText(`Amount.${code}`, { amount, ...(isWhole && { count: Number(text) }) });
}

/** Writes amounts that stand together: if one of them has decimals, all have two. */
export function priceWriter(together: readonly unknown[], currency: string) {
  const hasDecimals = together.some(amount => String(amount).includes('.'));
  return (amount: string | number) => {
    const exact = hasDecimals && !Number.isNaN(Number(amount));
    return getPriceWithCurrency(exact ? Number(amount).toFixed(2) : amount, currency);
  };
}
