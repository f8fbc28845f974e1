import { markets } from '@/base/constants/markets';
import { getLocalizedText } from '@/base/texts/text';
import { getMarketCurrency } from './getMarketCurrency';

/** Formats 12 and "12.00" as "12", and 12.5 as "12.50". Other texts, such as "-" for an unknown fee, stay unchanged. */
export function convertWithPrecision(value: string | number) {
  const text = String(value);
  if (!text.trim() || Number.isNaN(Number(text))) return text;
  return Number(text).toFixed(2).replace(/\.00$/, '');
}

/** Formats 1309 as "1,309". */
export function addThousandsSeparators(number: string | number) {
  const [whole = '', ...decimals] = String(number).split('.');
  return [whole.replace(/\d(?=(\d{3})+$)/g, '$&,'), ...decimals].join('.');
}

/** Changes "1,309.50" to "1309.50". Other commas stay: without its comma, "12,50" would become 1250. */
export const removeThousandsSeparators = (amount: string | number) =>
  String(amount).replace(/,(?=\d{3}(?!\d))/g, '');

/** The market with this currency, which is a code or a translated name. Undefined for other currencies. */
const findMarketWith = (currency: string) =>
  Object.values(markets).find(
    market => market.currency === currency || getLocalizedText(market.currencyName) === currency,
  );

/** The currency without an amount, for example beside an input field: "AED", in Arabic "درهم". */
export function getCurrencyName(currency: string) {
  const market = findMarketWith(currency);
  return market ? getLocalizedText(market.currencyName) : currency;
}

/**
 * Formats a price: "AED 1,309", in Arabic "1,309 دراهم", where the currency's plural depends on the amount. The
 * currency is its code or its translated name, and by default the market's. With `isExact`, whole amounts have
 * decimals, too.
 */
export function getPriceWithCurrency(value: string | number, currency?: string | null, isExact = false) {
  const shortAmount = convertWithPrecision(value);
  const text = isExact && /^-?\d+$/.test(shortAmount) ? `${shortAmount}.00` : shortAmount;
  const amount = addThousandsSeparators(text);
  const code = findMarketWith(currency || getMarketCurrency())?.currency;
  if (!code) return `${currency}\u00a0${amount}`;
  const isWhole = /^\d+$/.test(text);
  return getLocalizedText(`Amount.${code}`, { amount, ...(isWhole && { count: Number(text) }) });
}
