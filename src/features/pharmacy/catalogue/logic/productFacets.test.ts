import type { FilterFacet } from '../../data/types';
import { buildCategoryTree, toggleProductBucket, toProductQuery } from './productFacets';

const facet = (key: string, ...values: string[]): FilterFacet => ({
  key,
  name: key,
  dataType: 'multi_select',
  facetBuckets: values.map(value => ({ key: value, displayName: value, count: 1 })),
});
const form = facet('form', 'cream');

test('a press on a value changes only its own facet, even if another facet has a value with the same key', () => {
  const facets = [facet('brand', 'cream', 'balm'), form];
  expect(toProductQuery(toggleProductBucket(facets, form.facetBuckets[0]!, form))).toBe('form:cream');
});

test.each(['/', ''])('categories whose keys end in "%s" form a tree', end => {
  const category = facet(
    'categoryPath',
    ...['skin', 'skincare', 'skin/creams', 'skin/creams/day/spf'].map(key => key + end),
  );
  const toTree = (buckets: readonly { key: string; parts?: never[] }[] = []): unknown =>
    buckets.map(({ key, parts }) => [key, toTree(parts)]);
  const subtree = [[`skin/creams${end}`, [[`skin/creams/day/spf${end}`, []]]]];
  expect(toTree(buildCategoryTree(category, '') as never)).toEqual([
    [`skin${end}`, subtree],
    [`skincare${end}`, []],
  ]);
  expect(toTree(buildCategoryTree(category, `skin${end}`) as never)).toEqual(subtree);
  const selectedBuckets = category.facetBuckets.map(bucket => ({ ...bucket, isSelected: true }));
  // If a category and its subcategory are selected, only the subcategory filters the list.
  expect(toProductQuery([{ ...category, facetBuckets: selectedBuckets.slice(0, 3) }])).toBe(
    `categoryPath:${['skin/creams', 'skincare'].map(key => key + end).join('$,')}`,
  );
});
