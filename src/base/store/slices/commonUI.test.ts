import { isFetchingSelector } from './commonUI';

test('every request on its way is counted under its key, and nothing else', () => {
  const other = { a: undefined, b: null, c: 'isFetching', d: 1, e: {}, f: { isFetching: 'true' } };
  expect(isFetchingSelector({ app: other })).toEqual({ fetching: false, fetchingKeys: [] });
  const waiting = { isFetching: true };
  expect(isFetchingSelector({ velmocore: { x: waiting, y: waiting, ...other }, app: { waiting } })).toEqual({
    fetching: true,
    fetchingKeys: ['velmocore', 'velmocore', 'app'],
  });
});
