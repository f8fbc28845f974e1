import { act } from '@testing-library/react-native';

/** Advances the fake timers of a test, which otherwise stand still. */
export const advanceClock = (ms: number) => act(async () => void (await jest.advanceTimersByTimeAsync(ms)));

/** Lets time pass until the promise has settled, for a minute at most. */
export async function settleWithClock<Value>(promise: Promise<Value>) {
  let isSettled = false;
  const markSettled = () => void (isSettled = true);
  promise.then(markSettled, markSettled);
  for (let waited = 0; !isSettled && waited < 60_000; waited += 50) await jest.advanceTimersByTimeAsync(50);
  return promise;
}
