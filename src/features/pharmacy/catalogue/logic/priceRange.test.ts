import { getSelectedRange, parseRange } from './priceRange';

const facet = { key: 'price', name: 'Price', dataType: 'range', facetBuckets: [], min: 9, max: 300 } as const;

test.each<[string, string, boolean]>([
  ['9', '300', true],
  // Compared as texts, 100 would be less than 20.
  ['20', '100', true],
  ['50', '50', true],
  ['', '100', false],
  ['20', '', false],
  ['8', '100', false],
  ['20', '301', false],
  ['101', '100', false],
])('the range from "%s" to "%s" is valid: %s', (from, to, isRange) => {
  expect(parseRange([from, to], { ...facet, facetBuckets: [] })).toEqual(
    isRange ? [Number(from), Number(to)] : undefined,
  );
});

test.each([
  [undefined, [9, 300]],
  ['20,100', [20, 100]],
  // Another filter has removed the cheaper products since.
  ['5,100', [9, 100]],
  ['5,8', [9, 9]],
])('the selected range %s becomes %j, within the available prices', (key, expected) => {
  const facetBuckets = key ? [{ key, displayName: key, count: 0, isSelected: true }] : [];
  expect(getSelectedRange({ ...facet, facetBuckets })).toEqual(expected);
});
