import type { FilterFacet } from '../../data/types';
import { categoriesToChoose, pressProductBucket, productQuery } from './productFacets';

const facet = (key: string, ...values: string[]): FilterFacet => ({
  key,
  name: key,
  dataType: 'multi_select',
  facetBuckets: values.map(value => ({ key: value, displayName: value, count: 1 })),
});
const form = facet('form', 'cream');

test('a press counts for its own facet alone, whatever has the same key elsewhere', () => {
  const facets = [facet('brand', 'cream', 'balm'), form];
  expect(productQuery(pressProductBucket(facets, form.facetBuckets[0]!, form))).toBe('form:cream');
});

test.each(['/', ''])('categories stand below each other where their keys end in "%s"', end => {
  const category = facet(
    'categoryPath',
    ...['skin', 'skincare', 'skin/creams', 'skin/creams/day/spf'].map(key => key + end),
  );
  const named = (buckets: readonly { key: string; parts?: never[] }[] = []): unknown =>
    buckets.map(({ key, parts }) => [key, named(parts)]);
  const below = [[`skin/creams${end}`, [[`skin/creams/day/spf${end}`, []]]]];
  expect(named(categoriesToChoose(category, '') as never)).toEqual([
    [`skin${end}`, below],
    [`skincare${end}`, []],
  ]);
  expect(named(categoriesToChoose(category, `skin${end}`) as never)).toEqual(below);
  const chosen = category.facetBuckets.map(bucket => ({ ...bucket, isSelected: true }));
  // Of a category and its part the part alone narrows the list.
  expect(productQuery([{ ...category, facetBuckets: chosen.slice(0, 3) }])).toBe(
    `categoryPath:${['skin/creams', 'skincare'].map(key => encodeURIComponent(key + end)).join('$,')}`,
  );
});
