import { convertWithPrecision, removeThousandsSeparators } from '@/base/helpers/money';

/**
 * Converts "19.99" to 1999 whole minor units, which add up without rounding errors. An amount that isn't known yet
 * ("-") is undefined, and an empty one is 0.
 */
export function toMinorUnits(amount: string | number | undefined) {
  const value = Number(removeThousandsSeparators(amount ?? '-'));
  return Number.isFinite(value) ? Math.round(value * 100) : undefined;
}

/** Writes 15000 as "150", and 1950 as "19.50". */
export const formatAmount = (minorUnits: number) => convertWithPrecision(minorUnits / 100);
