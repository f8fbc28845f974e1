/*
 * Checks that `mockAPIHandler` calls just one of its callbacks, and not a millisecond early: with
 * 500 ms nothing is heard at 499. The last row passes undefined twice, so the defaults apply:
 * success without an answer after 2000 ms.
 */
import { advanceClock } from '../../../testing/clock';
import { mockAPIHandler } from './wrapper';

test.each([
  ['an answer', true, { response: 'free', apiWaitTime: 500 }, 500, [['free'], []]],
  ['a failure, at once', false, { error: 'busy' }, 0, [[], ['busy']]],
  ['success alone, after a while', undefined, undefined, 2000, [[undefined], []]],
])('a service that isn’t there yet gives %s', async (_, isSuccess, mock, ms, told) => {
  const heard: unknown[][] = [[], []];
  const [onSuccess, onFailure] = heard.map(list => (value: unknown) => void list.push(value));
  mockAPIHandler<unknown>(isSuccess, mock, onSuccess, onFailure);
  if (ms) await advanceClock(ms - 1);
  expect(heard).toEqual([[], []]);
  await advanceClock(1);
  expect(heard).toEqual(told);
});
