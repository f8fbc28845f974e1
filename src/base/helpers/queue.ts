import { onSessionEnd } from './sessionBound';

/** Runs functions one after the other, also after one has failed. When the session ends, the queue starts empty. */
export function createQueue() {
  let lastResult: Promise<unknown> = Promise.resolve();
  onSessionEnd(() => void (lastResult = Promise.resolve()));
  return <Answer>(run: () => Promise<Answer>) => {
    const result = lastResult.then(run);
    lastResult = result.catch(() => {});
    return result;
  };
}
