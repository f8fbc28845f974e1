import { clinical, keepBy, lacking } from './promises/keep';

const cut = (row: Parameters<typeof keepBy>[0], answer: unknown) =>
  JSON.parse(JSON.stringify(keepBy(row)(answer) ?? null));

const people = [{ id: 1, name: 'Layla', age: 30 }, null];

test.each([
  ['fields, whole', 'a', { a: { b: 1 }, c: 2 }, { a: { b: 1 } }],
  ['lists', 'people[]{ id }', { people }, { people: [{ id: 1 }, null] }],
  ['a list itself', '[]{ name }', people, [{ name: 'Layla' }, null]],
  ['records by their ids', 'byId{ *{ id } }', { byId: { x: people[0] } }, { byId: { x: { id: 1 } } }],
  ['another form than the promised one', 'people{ id }', { people }, {}],
  ['either form', 'a{ b } a[]{ c }', { a: [{ b: 1, c: 2 }] }, { a: [{ c: 2 }] }],
  ['success alone', '', { a: 1 }, {}],
  [
    'what a backend has to add',
    lacking('a{ b }', 'a{ c }', '…'),
    { a: { b: 1, c: 2, d: 3 } },
    { a: { b: 1, c: 2 } },
  ],
  [
    'the extensions of clinical records, wherever they stand',
    clinical('*', 'fee'),
    { entry: [{ extension: [{ url: 'fee' }, { url: 'secret' }] }] },
    { entry: [{ extension: [{ url: 'fee' }] }] },
  ],
])('of an answer is left: %s', (_, row, answer, left) => {
  expect(cut(row, answer)).toEqual(left);
});
