import {
  buildUrlWithoutEmptyValues,
  buildUrl,
  generateTraceId,
  getQuery,
  getSearchQuery,
  queryWithEmptyValues,
} from './url';

test.each<[string, string]>([
  [getQuery({ a: '1', b: '', c: 2 }), '?a=1&c=2'],
  [getQuery({ zone: '' }), '?'],
  [getQuery({}), ''],
  [getQuery(), ''],
  // Undefined and null are left out.
  [getQuery({ a: undefined, b: null, c: 0 }), '?c=0'],
  [getQuery({ a: undefined }), ''],
  [queryWithEmptyValues({ a: undefined, b: '', c: false }), '?b=&c=false'],
  [buildUrl('x', { a: undefined, b: '' }), 'x?b='],
  [buildUrl('x', { a: undefined }), 'x'],
  [getSearchQuery({ mode: 'online', clinic: undefined, date: 'y' }), '?q=mode:online:date:y'],
  // Callers have to encode the values.
  [getQuery({ q: 'a b&c' }), '?q=a b&c'],
  [buildUrl('x', { q: 'a b&c', empty: '' }), 'x?q=a%20b%26c&empty='],
  [buildUrlWithoutEmptyValues('x', { q: 'a b', empty: '', off: false }), 'x?q=a%20b&off=false'],
  [buildUrlWithoutEmptyValues('x', { empty: '' }), 'x'],
  [buildUrl('x?y=1', { z: 2 }), 'x?y=1?z=2'],
  [buildUrl('x'), 'x'],
  [getSearchQuery({ speciality: 'x', date: 'y' }), '?q=speciality:x:date:y'],
  [getSearchQuery({}), ''],
])('%s', (url, expected) => {
  expect(url).toBe(expected);
});

test('a trace id is the start of a random UUID', () => {
  expect(generateTraceId()).toMatch(/^[0-9a-f]{12}4[0-9a-f]{3}[89ab][0-9a-f]{7}$/);
});
