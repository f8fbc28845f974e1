/*
 * Checks the tree helpers, of which one returns a pruned result and the other patches its
 * argument, together with the JSON helpers.
 */
import { removeObjectsByKeyValue, updateObjects } from './dataTree';
import { deepCopy, isEmpty, parseJSON } from './json';

/**
 * A function, so that each call gives a fresh tree to change or to compare with.
 */
const page = () => ({
  id: 1,
  blocks: [
    { componentKey: 'offers', items: [{ componentKey: 'flash' }, { name: 'x' }] },
    { componentKey: 'flash', title: 't' },
  ],
  none: null,
});

test('records with the value are taken out at any depth, and the tree itself stays as it was', () => {
  const tree = page();
  // The null member `none` is absent from the expected result too.
  expect(removeObjectsByKeyValue(tree, 'componentKey', 'flash')).toEqual({
    id: 1,
    blocks: [{ componentKey: 'offers', items: [{ name: 'x' }] }],
  });
  expect(tree).toEqual(page());
  expect(removeObjectsByKeyValue([{ a: 1 }, { a: 1 }], 'a', 1)).toEqual([]);
  // When the root itself matches, nothing is left to return.
  expect(removeObjectsByKeyValue({ a: 1 }, 'a', 1)).toBeUndefined();
});

test('records with the value are patched in place at any depth', () => {
  const tree = page();
  expect(updateObjects(tree, 'componentKey', 'flash', { isSelected: true })).toBe(tree);
  expect(tree.blocks[0]!.items![0]).toEqual({ componentKey: 'flash', isSelected: true });
  expect(tree.blocks[1]).toEqual({ componentKey: 'flash', title: 't', isSelected: true });
  // A record that lacks the field doesn't match a search for undefined.
  expect(updateObjects(page(), 'missing', undefined, { isSelected: true })).toEqual(page());
});

test('a deep copy shares nothing', () => {
  const tree = page();
  const copy = deepCopy(tree);
  // The change is made in a nested list, which a shallow copy would share with the tree.
  copy.blocks[0]!.items!.push({ name: 'y' });
  expect(tree).toEqual(page());
});

// Zero isn't empty, and a record with a key holds something even if its value is undefined.
test.each([
  [[undefined, null, false, '', [], {}], true],
  [['a', [0], { a: undefined }, 0, true], false],
])('%j are empty: %s', (values, expected) => {
  for (const value of values) expect(isEmpty(value)).toBe(expected);
});

test.each([
  ['{"a":1}', { a: 1 }],
  ['{broken', undefined],
  ['null', undefined],
  [undefined, undefined],
])('the JSON text %s gives %j', (text, value) => expect(parseJSON(text)).toEqual(value));
