/*
 * Pins down which paths `findDifferences` reports, in what order, and how equal records differ
 * from a missing one.
 */
import { findDifferences } from './textFormatDifferences';

test('changed, added and removed values by their path, the inner ones last', () => {
  const before = { same: 1, address: { city: 'Dubai', tags: ['a'] }, gone: null };
  const after = { same: 1, address: { city: 'Abu Dhabi', tags: ['a', 'b'] }, added: '1' };
  // `address`, and later its `tags`, wait until the keys beside them are done, so `gone` and
  // `added` come first.
  expect(findDifferences(before, after)).toEqual([
    { path: 'gone', oldValue: null, newValue: undefined },
    { path: 'added', oldValue: undefined, newValue: '1' },
    { path: 'address.city', oldValue: 'Dubai', newValue: 'Abu Dhabi' },
    { path: 'address.tags.1', oldValue: undefined, newValue: 'b' },
  ]);
  // The clone shares no objects with the original, so equal contents must be enough for an empty
  // list.
  expect(findDifferences(before, structuredClone(before))).toEqual([]);
  expect(findDifferences(before, undefined)).toBeUndefined();
});
