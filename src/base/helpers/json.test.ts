import { reuseUnchanged, deepCopy, isEmpty, parseJSON, shapedLike } from './json';

test('a deep copy shares nothing', () => {
  const day = new Date(0);
  const tree = { list: [{ name: 'x' }], day, none: null };
  const copy = deepCopy(tree);
  expect(copy).toEqual(tree);
  copy.list[0]!.name = 'y';
  copy.list.push({ name: 'z' });
  expect(tree).toEqual({ list: [{ name: 'x' }], day, none: null });
});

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
  // A gap is no entry of a list. What isn't known of a record is still said.
  ['[null,{"a":[1, null ,2],"b":null},null,null]', [{ a: [1, 2], b: null }]],
])('the JSON text %s gives %j', (text, value) => expect(parseJSON(text)).toEqual(value));

test.each([
  [
    { name: 7, list: [null, 1], home: { city: 'Dubai' }, more: true },
    { name: '7', list: [1], home: { city: 'Dubai' }, more: true },
  ],
  [
    { name: {}, list: 'x', home: null },
    { name: '', list: [], home: { city: '' } },
  ],
  [[], { name: '', list: [], home: { city: '' } }],
])('%j takes the shape of an example', (value, expected) =>
  expect(shapedLike({ name: '', list: [], home: { city: '' } }, value)).toEqual(expected),
);

test('what says the same as before is the record of before', () => {
  const before = { list: [{ name: 'x' }, { name: 'y' }], day: new Date(0), none: undefined };
  const same = { list: [{ name: 'x' }, { name: 'y' }], day: before.day, none: undefined };
  expect(reuseUnchanged(before, same)).toBe(before);

  const now = { list: [{ name: 'x' }, { name: 'z' }], day: new Date(1), other: undefined };
  const made = reuseUnchanged(before, now);
  expect(made).toStrictEqual(now);
  expect(made.list[0]).toBe(before.list[0]);
  expect(reuseUnchanged({ 0: 'x' }, ['x'])).toStrictEqual(['x']);
});
