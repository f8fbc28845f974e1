import type { FilterFacet } from '../../data/types';

export type TypedRange = readonly [low: string, high: string];
type Range = readonly [low: number, high: number];

/**
 * The selected price range, limited to the prices in the list. Without this limit, an end outside of these prices would
 * prevent the user from changing the other end.
 */
export function getSelectedRange({ min = 0, max = 0, facetBuckets }: FilterFacet): Range {
  const selectedKey = facetBuckets.find(({ isSelected }) => isSelected)?.key;
  const [low = min, high = max] = selectedKey ? selectedKey.split(',').map(Number) : [];
  const limit = (price: number) => Math.min(Math.max(price, min), max);
  return [limit(low), limit(high)];
}

/** The range that the user has typed. Undefined if an end is missing, exceeds the available prices or the other end. */
export function parseRange([from, to]: TypedRange, { min = 0, max = 0 }: FilterFacet): Range | undefined {
  if (!from || !to) return undefined;
  const [low, high] = [Number(from), Number(to)];
  return low >= min && low <= high && high <= max ? [low, high] : undefined;
}
