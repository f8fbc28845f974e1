/*
 * Checks `normalizeAnswer` with a table of required paths, answers and results, then checks what
 * it leaves untouched. The paths are applied after nulls have been removed, so a null field counts
 * as a missing one.
 */
import { normalizeAnswer } from './normalizeAnswer';

/**
 * The rest parameter tells `review(2)`, which gets no `stars` at all, from `review(3, null)`,
 * which gets them as null.
 */
const review = (id: number, ...stars: unknown[]) => ({ id, ...(stars.length && { stars: stars[0] }) });

// Only a missing value fails a path, so a total of 0 passes. A day without `times` stays, as it
// has no entry to check, while a missing `result.total` turns the whole answer into undefined.
test.each<[string | string[] | undefined, object, unknown]>([
  [undefined, { a: null, b: [{ c: null, d: 0 }], e: '' }, { b: [{ d: 0 }], e: '' }],
  [
    undefined,
    { id: 1, address: { city: null, point: { lat: null } }, visits: [{ day: null }] },
    { id: 1, visits: [] },
  ],
  [undefined, { body: { lockTime: null, limits: {}, notes: [{}] } }, { body: { limits: {}, notes: [{}] } }],
  [undefined, { body: { lockTime: null } }, { body: {} }],
  [
    undefined,
    { entry: [{ resource: { id: 1 } }, {}, { resource: null }] },
    { entry: [{ resource: { id: 1 } }] },
  ],
  ['reviews[].stars', { reviews: [review(1, 5), review(2), review(3, null)] }, { reviews: [review(1, 5)] }],
  ['reviews[].stars', { reviews: null }, {}],
  ['days[].times[].at', { days: [{ times: [{}, { at: 9 }] }, {}] }, { days: [{ times: [{ at: 9 }] }, {}] }],
  ['latest.*.value', { latest: { ldl: { value: 1 }, hdl: {} } }, { latest: { ldl: { value: 1 } } }],
  ['result.total', { result: { total: 0 } }, { result: { total: 0 } }],
  ['result.total', { result: { total: null } }, undefined],
  ['result.total', {}, undefined],
  [['a', 'b[].c'], { a: 1, b: [{}] }, { a: 1, b: [] }],
])('with the required fields %j the answer %j becomes %j', (requiredFields, answer, expected) =>
  expect(normalizeAnswer({ requiredFields }, answer)).toEqual(expected),
);

test('an answer without gaps stays the same object, and a list keeps its status', () => {
  const whole = { data: [{ name: 'Zinc', tags: [] }], total: 0 };
  expect(normalizeAnswer({ requiredFields: 'data[].name' }, whole)).toBe(whole);
  // The status belongs to the array itself, so a rebuilt list has it only if it is copied over.
  const list = Object.assign([{ id: 1, name: null }], { status: 200 });
  expect(normalizeAnswer({}, list)).toEqual(Object.assign([{ id: 1 }], { status: 200 }));
});
