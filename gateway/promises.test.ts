import { lackingIn } from './promises/asked';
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

const tokenFor = { userId: '1', userType: 'Patient', deviceId: '2', deviceType: 'fcm', mobileNumber: '3' };
const item = { sku: '4', quantity: 1 };

test.each([
  ['what may be empty', 'POST /api/notification-service/v1/push-tokens', { ...tokenFor, pnsHandle: '' }, []],
  ['even that', 'POST /api/notification-service/v1/push-tokens', tokenFor, ['pnsHandle']],
  [
    'something in a list',
    'POST /api/cart/v2/items',
    { user_id: '', cart_type: 'AE', items: [item, { ...item, sku: '' }] },
    ['sku'],
  ],
  ['a whole list', 'POST /api/cart/v2/items', { user_id: '', cart_type: 'AE', items: [] }, ['items']],
  ['everything', 'POST /api/zone-service/v1/zones', null, ['latitude', 'longitude']],
])('a request is refused that lacks what its service asks for: %s', (_, name, sent, lacks) => {
  expect(lackingIn(name)(sent)).toEqual(lacks);
});
