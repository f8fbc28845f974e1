import { chosenRange, typedRange } from './priceRange';

const facet = { key: 'price', name: 'Price', dataType: 'range', facetBuckets: [], min: 9, max: 300 } as const;

test.each<[string, string, boolean]>([
  ['9', '300', true],
  // As texts, 100 would come before 20.
  ['20', '100', true],
  ['50', '50', true],
  ['', '100', false],
  ['20', '', false],
  ['8', '100', false],
  ['20', '301', false],
  ['101', '100', false],
])('from %s to %s: %s', (from, to, isRange) => {
  expect(typedRange([from, to], { ...facet, facetBuckets: [] })).toEqual(
    isRange ? [Number(from), Number(to)] : undefined,
  );
});

test.each([
  [undefined, [9, 300]],
  ['20,100', [20, 100]],
  // Another filter has left only dearer things since.
  ['5,100', [9, 100]],
  ['5,8', [9, 9]],
])('of the prices that there are, %s means %j', (key, expected) => {
  const facetBuckets = key ? [{ key, displayName: key, count: 0, isSelected: true }] : [];
  expect(chosenRange({ ...facet, facetBuckets })).toEqual(expected);
});
