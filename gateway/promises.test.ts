/*
 * Tests the small notation in which promises about answers and requests are written. The first
 * table checks that keepBy leaves just the promised parts of an answer, and the second that
 * lacksOf names what a request is lacking. Both take the notation as a text first and return a
 * function for the data.
 */
import { clinical, keepBy, lacking } from './promises/keep';
import { lacksOf } from './promises/lacks';

/**
 * The trip through JSON compares what would really be sent, without undefined fields. An undefined
 * result becomes null first, because JSON.parse would throw on it.
 */
const cut = (row: Parameters<typeof keepBy>[0], answer: unknown) =>
  JSON.parse(JSON.stringify(keepBy(row)(answer) ?? null));

/**
 * The null shows that an empty entry keeps its place in a list instead of being dropped or causing
 * an error.
 */
const people = [{ id: 1, name: 'Layla', age: 30 }, null];

// Each row holds a label, the promise, the full answer and what must be left of it. A form that
// doesn't fit removes the field: people{ id } promises a single record, so a list of people leaves
// nothing.
test.each([
  ['fields, whole', 'a', { a: { b: 1 }, c: 2 }, { a: { b: 1 } }],
  ['lists', 'people[]{ id }', { people }, { people: [{ id: 1 }, null] }],
  ['a list itself', '[]{ name }', people, [{ name: 'Layla' }, null]],
  ['records by their ids', 'byId{ *{ id } }', { byId: { x: people[0] } }, { byId: { x: { id: 1 } } }],
  ['nothing that has another form than the promised one', 'people{ id }', { people }, {}],
  ['either form', 'a{ b } a[]{ c }', { a: [{ b: 1, c: 2 }] }, { a: [{ c: 2 }] }],
  ['nothing where only success is promised', '', { a: 1 }, {}],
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
  [
    'the extensions that a backend has to add',
    lacking(clinical('*', 'fee'), 'isOrdered', '…'),
    { extension: [{ url: 'fee' }, { url: 'isOrdered' }, { url: 'secret' }] },
    { extension: [{ url: 'fee' }, { url: 'isOrdered' }] },
  ],
  [
    'the fields that a backend has to add to a clinical record',
    lacking(clinical('data[]{ id }', 'fee'), 'data[]{ languages }', '…'),
    { data: [{ id: 1, languages: ['ar'], secret: 1 }] },
    { data: [{ id: 1, languages: ['ar'] }] },
  ],
])('an answer keeps %s', (_, row, answer, left) => {
  expect(cut(row, answer)).toEqual(left);
});

/**
 * One sku is filled and one is empty, so a single bad entry is enough for the field to be
 * reported.
 */
const items = [{ sku: '4' }, { sku: '' }];
const day = { url: 'day', valueString: '5' };

// A question mark allows an empty text, null or an empty list, but not a missing field. Where
// several forms are possible, the one with the fewest gaps counts: with only an id, the first form
// lacks day and hour, the second just reason. An hour of 0 counts as present.
test.each([
  ['nothing of what may be empty', 'id? sku?', { id: '', sku: null }, []],
  ['a field that may be empty, but not missing', 'id?', {}, ['id']],
  ['something in a list', 'items[]{ sku }', { items }, ['sku']],
  ['a whole list', 'items[]{ sku }', { items: [] }, ['items']],
  ['nothing of a list that may be empty', 'items[]?{ sku }', { items: [] }, []],
  ['everything', 'latitude longitude', null, ['latitude', 'longitude']],
  ['an extension by its address', 'extension{ day hour }', { extension: [null, day] }, ['hour']],
  ['what an extension holds', 'extension{ day }', { extension: [{ url: 'day' }] }, ['day']],
  ['a term of a search', 'q{ doctor day }', { q: 'doctor:7:day:' }, ['day']],
  ['what is lacking in the nearest of several forms', 'id day hour | id reason', { id: '1' }, ['reason']],
  ['nothing where one form is whole', 'id day hour | id reason', { id: '1', day: 5, hour: 0 }, []],
])('a request is found to lack %s', (_, row, sent, lacks) => {
  expect(lacksOf(row)(sent)).toEqual(lacks);
});
