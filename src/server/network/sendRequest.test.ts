/*
 * Checks on a simulated clock that the mocked service calls exactly one callback, once, and not a
 * millisecond early.
 */
import { advanceClock } from '../../../testing/clock';
import { mockAPIHandler } from './sendRequest';

// The last row takes both defaults, success and 2000 ms, so nothing may have arrived after 1999.
test.each([
  ['an answer after some time', true, { response: 'free', apiWaitTime: 500 }, 500, [['free'], []]],
  ['a failure at once', false, { error: 'busy' }, 0, [[], ['busy']]],
  ['an empty answer after two seconds', undefined, undefined, 2000, [[undefined], []]],
])('a mocked service sends %s', async (_, isSuccess, mock, ms, expected) => {
  const results: unknown[][] = [[], []];
  const [onSuccess, onFailure] = results.map(list => (value: unknown) => void list.push(value));
  mockAPIHandler<unknown>(isSuccess, mock, onSuccess, onFailure);
  if (ms) await advanceClock(ms - 1);
  expect(results).toEqual([[], []]);
  await advanceClock(1);
  expect(results).toEqual(expected);
});
