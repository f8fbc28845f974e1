/*
 * Checks which parts of a filter state are reported and which are left out.
 */
import { getFilterEventObj } from './listFilter';

test('a filter reports what is set, and prices once a lowest one was there', () => {
  // Without a sort, the order is dropped; without minPrice, so is maxPrice.
  expect(getFilterEventObj({ sort: '', order: 'asc', brandId: 'b1', maxPrice: 9 })).toEqual({
    filter_brand: 'b1',
  });
  expect(getFilterEventObj({ sort: 'price', order: 'asc', minPrice: '' })).toEqual({
    sort_by: 'price',
    order_by: 'asc',
    filter_minprice: '',
    filter_maxprice: undefined,
  });
  expect(getFilterEventObj(undefined)).toEqual({});
});
