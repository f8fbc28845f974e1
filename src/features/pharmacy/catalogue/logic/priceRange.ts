import type { FilterFacet } from '../../data/types';

export type Typed = readonly [low: string, high: string];
type Range = readonly [low: number, high: number];

/**
 * The chosen prices, limited to those in the list. Otherwise an end without products would block a change of the other
 * end.
 */
export function chosenRange({ min = 0, max = 0, facetBuckets }: FilterFacet): Range {
  const chosen = facetBuckets.find(({ isSelected }) => isSelected)?.key;
  const [low = min, high = max] = chosen ? chosen.split(',').map(Number) : [];
  const within = (price: number) => Math.min(Math.max(price, min), max);
  return [within(low), within(high)];
}

/** The typed range, unless an end is missing, lies outside of all prices or beyond the other one. */
export function typedRange([from, to]: Typed, { min = 0, max = 0 }: FilterFacet): Range | undefined {
  if (!from || !to) return undefined;
  const [low, high] = [Number(from), Number(to)];
  return low >= min && low <= high && high <= max ? [low, high] : undefined;
}
