import { moeEvents } from '@/base/analytics/moeEvents';
import { speak } from './texts/speak';
import { ADDRESS_TYPES, getDeliveryPromise, getFilterEventObj } from './pharmacy';
import * as pharmacyEvents from '@/base/analytics/names/pharmacyEvents';

test.each([
  [{ express: true, deliverBy: 'Monday' }, 'Express'],
  [{ deliverBy: '', product: { express: true } }, 'Express'],
  [{ deliverBy: '', product: { deliverBy: 'Monday' } }, 'Monday'],
  [{ deliverBy: 'Sunday', product: { deliverBy: 'Monday' } }, 'Sunday'],
  [{}, ''],
])('%j is promised for %s', (item, promise) => expect(getDeliveryPromise(item)).toBe(promise));

test('a filter reports what is set, and prices once a lowest one was there', () => {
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

test('kinds of addresses are translated, names given by the user are not', async () => {
  await speak('ar');
  expect(
    [ADDRESS_TYPES.HOME, 'Office', 'Other', 'Villa'].map(type => ADDRESS_TYPES.getLocalized(type)),
  ).toEqual(['المنزل', 'المكتب', 'أخرى', 'Villa']);
  await speak('en');
});

test('an event that the marketing service knows has the text it knows', () => {
  const missed = Object.values(pharmacyEvents)
    .flatMap(table => Object.entries<string>(table))
    .filter(([key, text]) => moeEvents.has(key.toLowerCase()) && !moeEvents.has(text));
  expect(missed).toEqual([]);
});
