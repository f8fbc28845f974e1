/*
 * Checks that the selector counts only entries directly inside a top-level slice whose
 * `isFetching` is exactly true, and repeats a slice's key for each such entry.
 */
import { isFetchingSelector } from './commonUI';

test('the selector lists the key of every running request, and nothing else', () => {
  const other = { a: undefined, b: null, c: 'isFetching', d: 1, e: {}, f: { isFetching: 'true' } };
  expect(isFetchingSelector({ app: other })).toEqual({ fetching: false, fetchingKeys: [] });
  const running = { isFetching: true };
  expect(
    isFetchingSelector({ velmocore: { x: running, y: running, ...other }, app: { waiting: running } }),
  ).toEqual({
    fetching: true,
    fetchingKeys: ['velmocore', 'velmocore', 'app'],
  });
});
