/*
 * Checks how a single slot goes through the signals of its request, using the slot's reducer
 * without the rest of the store. Each case folds a list of actions from an undefined slot, so the
 * reducer starts from its own empty slot, and compares only the final result.
 */
import { createReducer, createSignalAction, type ActionEnvelope, type RequestState } from './signals';

const signals = createSignalAction('GET_THINGS_API');
const reduce = createReducer(signals);
const reduceAll = (...actions: ActionEnvelope[]) =>
  actions.reduce<RequestState | undefined>((slot, action) => reduce(slot, action), undefined);

// The two failure cases differ by the request between them. Without it, `{ errorCode: 500 }` is
// spread over the earlier error and `data: 1` remains; a request sets the error to null, so
// nothing is left to merge.
test.each<[string, ActionEnvelope[], object]>([
  [
    'a list becomes a record by position',
    [signals.success(['a', 'b'])],
    { isFetching: false, finished: true, error: null, data: { 0: 'a', 1: 'b' } },
  ],
  [
    'no answer is an empty record',
    [signals.success()],
    { isFetching: false, finished: true, error: null, data: {} },
  ],
  [
    'the last answer stays while a new request runs',
    [signals.success({ a: 1 }), signals.request()],
    { isFetching: true, finished: false, error: null, data: { a: 1 } },
  ],
  [
    'a failure merges over the one before',
    [signals.failure({ errorCode: 400, data: 1 }), signals.failure({ errorCode: 500 })],
    { isFetching: false, finished: true, data: null, error: { errorCode: 500, data: 1 } },
  ],
  [
    'a request forgets the failure before it',
    [signals.failure({ errorCode: 400, data: 1 }), signals.request(), signals.failure({ errorCode: 500 })],
    { isFetching: false, finished: true, data: null, error: { errorCode: 500 } },
  ],
  [
    'cancelling keeps data and error',
    [signals.success({ a: 1 }), signals.request(), signals.cancel()],
    { isFetching: false, finished: false, error: null, data: { a: 1 } },
  ],
  [
    'clearing leaves neither',
    [signals.failure({ errorCode: 400 }), signals.clear()],
    { isFetching: false, finished: false },
  ],
])('%s', (_, actions, slot) => {
  expect(reduceAll(...actions)).toEqual(slot);
});

test('signals of other requests return the same slot object', () => {
  const slot = reduceAll(signals.success({ a: 1 }));
  // A copy with equal content would fail here, since `toBe` compares identity.
  expect(reduce(slot, createSignalAction('OTHER_API').success({ b: 2 }))).toBe(slot);
});
