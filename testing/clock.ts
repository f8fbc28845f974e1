import { act } from '@testing-library/react-native';

/** The clock of a test stands still until the test lets time pass. */
export const pass = (ms: number) => act(async () => void (await jest.advanceTimersByTimeAsync(ms)));

/** Lets time pass until this has settled, for at most a minute. */
export async function inTime<Value>(promise: Promise<Value>) {
  let isSettled = false;
  const note = () => void (isSettled = true);
  promise.then(note, note);
  for (let waited = 0; !isSettled && waited < 60_000; waited += 50) await jest.advanceTimersByTimeAsync(50);
  return promise;
}
