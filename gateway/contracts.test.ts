/*
 * Shows by example how the rows of the contract tables are read. The first table of cases covers
 * rows for answers, where fields that aren't promised are dropped; the second covers rows for
 * requests, where the names of missing fields are listed. Each case gives the end of the test's
 * title, the row, the input and the expected result.
 */
import { clinical, createAnswerFilter, withAddedFields } from './contracts/answerFilter';
import { createRequestCheck } from './contracts/requestCheck';

/**
 * The way through JSON drops undefined fields, as sending the answer would. `null` stands in for
 * an undefined result, since `JSON.parse` would fail on that.
 */
const filterAnswer = (row: Parameters<typeof createAnswerFilter>[0], answer: unknown) =>
  JSON.parse(JSON.stringify(createAnswerFilter(row)(answer) ?? null));

/**
 * The null entry shows that a filtered list keeps its length and its gaps.
 */
const people = [{ id: 1, name: 'Layla', age: 30 }, null];

test.each([
  ['all of a promised field', 'a', { a: { b: 1 }, c: 2 }, { a: { b: 1 } }],
  ['lists', 'people[]{ id }', { people }, { people: [{ id: 1 }, null] }],
  ['a list itself', '[]{ name }', people, [{ name: 'Layla' }, null]],
  [
    'the promised fields of records that are listed by id',
    'byId{ *{ id } }',
    { byId: { x: people[0] } },
    { byId: { x: { id: 1 } } },
  ],
  ['no value that has another form than the promised one', 'people{ id }', { people }, {}],
  ['the members of both forms of a field', 'a{ b } a[]{ c }', { a: [{ b: 1, c: 2 }] }, { a: [{ c: 2 }] }],
  ['no fields if only a success is promised', '', { a: 1 }, {}],
  [
    'the fields that a backend has to add',
    withAddedFields('a{ b }', 'a{ c }', '…'),
    { a: { b: 1, c: 2, d: 3 } },
    { a: { b: 1, c: 2 } },
  ],
  [
    'the promised extensions of clinical records at any depth',
    clinical('*', 'fee'),
    { entry: [{ extension: [{ url: 'fee' }, { url: 'secret' }] }] },
    { entry: [{ extension: [{ url: 'fee' }] }] },
  ],
  [
    'the extensions that a backend has to add',
    withAddedFields(clinical('*', 'fee'), 'isOrdered', '…'),
    { extension: [{ url: 'fee' }, { url: 'isOrdered' }, { url: 'secret' }] },
    { extension: [{ url: 'fee' }, { url: 'isOrdered' }] },
  ],
  [
    'the fields that a backend has to add to a clinical record',
    withAddedFields(clinical('data[]{ id }', 'fee'), 'data[]{ languages }', '…'),
    { data: [{ id: 1, languages: ['ar'], secret: 1 }] },
    { data: [{ id: 1, languages: ['ar'] }] },
  ],
])('an answer keeps %s', (_, row, answer, filteredAnswer) => {
  expect(filterAnswer(row, answer)).toEqual(filteredAnswer);
});

/**
 * One entry with an empty `sku` is enough for the field to count as missing, though the other
 * entry has one.
 */
const items = [{ sku: '4' }, { sku: '' }];
/**
 * A complete extension. Where a row asks for `day` and `hour`, only `hour` is then missing.
 */
const day = { url: 'day', valueString: '5' };

// For alternatives, the closest one counts: with only an `id`, `id day hour` lacks two fields and
// `id reason` lacks one, so the answer is `reason`. In the last case an `hour` of 0 counts as
// sent.
test.each([
  ['no field that may be empty', 'id? sku?', { id: '', sku: null }, []],
  ['a field that may be empty, but not missing', 'id?', {}, ['id']],
  ['a field of one entry in a list', 'items[]{ sku }', { items }, ['sku']],
  ['the entries of an empty list', 'items[]{ sku }', { items: [] }, ['items']],
  ['no entries of a list that may be empty', 'items[]?{ sku }', { items: [] }, []],
  ['every required field if nothing was sent', 'latitude longitude', null, ['latitude', 'longitude']],
  ['an extension, found by its URL', 'extension{ day hour }', { extension: [null, day] }, ['hour']],
  ['the value of an extension', 'extension{ day }', { extension: [{ url: 'day' }] }, ['day']],
  ['the value of a search term', 'q{ doctor day }', { q: 'doctor:7:day:' }, ['day']],
  [
    'the fields of the alternative with the fewest missing fields',
    'id day hour | id reason',
    { id: '1' },
    ['reason'],
  ],
  ['no field if one alternative is complete', 'id day hour | id reason', { id: '1', day: 5, hour: 0 }, []],
])('a request is found to lack %s', (_, row, request, missingFields) => {
  expect(createRequestCheck(row)(request)).toEqual(missingFields);
});
