/*
 * Checks the three helpers that remove, patch and compare records in nested data. The tests also
 * fix which helper leaves its input alone and which changes it, because callers depend on that
 * difference.
 */
import { findDifferences, removeObjectsByKeyValue, updateObjects } from './dataTree';

/**
 * A function rather than a constant, because `updateObjects` changes its input. Each call builds a
 * fresh tree, which also serves as the untouched copy to compare with.
 */
const page = () => ({
  id: 1,
  blocks: [
    { componentKey: 'offers', items: [{ componentKey: 'flash' }, { name: 'x' }] },
    { componentKey: 'flash', title: 't' },
  ],
  none: null,
});

test('records with the value are removed at any depth, without changing the original tree', () => {
  const tree = page();
  // `none` disappears as well, because members that are null are dropped along with the matching
  // records.
  expect(removeObjectsByKeyValue(tree, 'componentKey', 'flash')).toEqual({
    id: 1,
    blocks: [{ componentKey: 'offers', items: [{ name: 'x' }] }],
  });
  expect(tree).toEqual(page());
  expect(removeObjectsByKeyValue([{ a: 1 }, { a: 1 }], 'a', 1)).toEqual([]);
  // A matching root has no parent to drop it from, so the result is undefined, while an array
  // whose entries all match becomes an empty array.
  expect(removeObjectsByKeyValue({ a: 1 }, 'a', 1)).toBeUndefined();
});

test('records with the value are updated in place at any depth', () => {
  const tree = page();
  expect(updateObjects(tree, 'componentKey', 'flash', { isSelected: true })).toBe(tree);
  expect(tree.blocks[0]!.items![0]).toEqual({ componentKey: 'flash', isSelected: true });
  expect(tree.blocks[1]).toEqual({ componentKey: 'flash', title: 't', isSelected: true });
  // No record has this key, so reading it gives undefined, the value searched for. The own-key
  // check is what keeps every record from being patched.
  expect(updateObjects(page(), 'missing', undefined, { isSelected: true })).toEqual(page());
});

test('lists changed, added and removed values with their paths, nested ones last', () => {
  const before = { same: 1, address: { city: 'Dubai', tags: ['a'] }, gone: null };
  const after = { same: 1, address: { city: 'Abu Dhabi', tags: ['a', 'b'] }, added: '1' };
  // Keys of `before` come first, then new ones. `address` waits on the stack until its level is
  // done, and `tags` waits in turn until after `city`.
  expect(findDifferences(before, after)).toEqual([
    { path: 'gone', oldValue: null, newValue: undefined },
    { path: 'added', oldValue: undefined, newValue: '1' },
    { path: 'address.city', oldValue: 'Dubai', newValue: 'Abu Dhabi' },
    { path: 'address.tags.1', oldValue: undefined, newValue: 'b' },
  ]);
  expect(findDifferences(before, structuredClone(before))).toEqual([]);
  expect(findDifferences(before, undefined)).toBeUndefined();
});
