import { CURRENCY } from '@/base/constants/app';
import { getLocalizedText } from '@/base/texts/text';
import { marketCurrency } from './marketCurrency';

/** 12 and "12.00" as "12", 12.5 as "12.50". What is no number, as "-" for a fee that isn't known yet, stays as it is. */
export function convertWithPrecision(value: string | number) {
  const text = String(value);
  if (!text.trim() || Number.isNaN(Number(text))) return text;
  return Number(text).toFixed(2).replace(/\.00$/, '');
}

/** 1309 as "1,309". */
export function withThousands(number: string | number) {
  const [whole = '', ...decimals] = String(number).split('.');
  return [whole.replace(/\d(?=(\d{3})+$)/g, '$&,'), ...decimals].join('.');
}

/** "1,309.50" as "1309.50". Any other comma stays: without it "12,50" would become 1250. */
export const withoutThousands = (amount: string | number) => String(amount).replace(/,(?=\d{3}(?!\d))/g, '');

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
 * its code, or its name in the language in use; without one it is the market's. With `isExact` whole amounts have their
 * decimals too.
 */
export function getPriceWithCurrency(value: string | number, currency?: string | null, isExact = false) {
  const short = convertWithPrecision(value);
  const text = isExact && /^-?\d+$/.test(short) ? `${short}.00` : short;
  const amount = withThousands(text);
  const code = codeOf(currency || marketCurrency());
  if (!code) return `${currency}\u00a0${amount}`;
  const isWhole = /^\d+$/.test(text);
  return getLocalizedText(`Amount.${code}`, { amount, ...(isWhole && { count: Number(text) }) });
}
