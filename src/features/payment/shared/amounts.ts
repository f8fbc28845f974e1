import { convertWithPrecision, withoutThousands } from '@/base/helpers/money';

/**
 * "19.99" as 1999, in whole minor units, which add up without rounding errors. An amount that isn't known yet ("-") is
 * undefined; an empty one is 0.
 */
export function toMinorUnits(amount: string | number | undefined) {
  const value = Number(withoutThousands(amount ?? '-'));
  return Number.isFinite(value) ? Math.round(value * 100) : undefined;
}

/** 15000 as "150", 1950 as "19.50". */
export const formatAmount = (minorUnits: number) => convertWithPrecision(minorUnits / 100);
