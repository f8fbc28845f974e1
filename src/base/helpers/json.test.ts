import { reuseUnchanged, deepCopy, isEmpty, parseJSON, convertToShape } from './json';

test('a deep copy shares no lists or records with the original', () => {
  const day = new Date(0);
  const original = { list: [{ name: 'x' }], day, none: null };
  const copy = deepCopy(original);
  expect(copy).toEqual(original);
  copy.list[0]!.name = 'y';
  copy.list.push({ name: 'z' });
  expect(original).toEqual({ list: [{ name: 'x' }], day, none: null });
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
  // Null items are removed from lists, but null members of records stay.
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
])('%j is converted to the shape of an example', (value, expected) =>
  expect(convertToShape({ name: '', list: [], home: { city: '' } }, value)).toEqual(expected),
);

test('unchanged parts of new data are the same objects as before', () => {
  const before = { list: [{ name: 'x' }, { name: 'y' }], day: new Date(0), none: undefined };
  const same = { list: [{ name: 'x' }, { name: 'y' }], day: before.day, none: undefined };
  expect(reuseUnchanged(before, same)).toBe(before);

  const now = { list: [{ name: 'x' }, { name: 'z' }], day: new Date(1), other: undefined };
  const result = reuseUnchanged(before, now);
  expect(result).toStrictEqual(now);
  expect(result.list[0]).toBe(before.list[0]);
  expect(reuseUnchanged({ 0: 'x' }, ['x'])).toStrictEqual(['x']);
});
