import type { FilterFacet } from '../../data/types';
import { pressProductBucket, productQuery } from './productFacets';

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
