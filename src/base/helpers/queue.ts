import { onSessionEnd } from './sessionBound';

/** Runs things one after the other, also after one has failed. What another person has begun isn't waited for. */
export function createQueue() {
  let last: Promise<unknown> = Promise.resolve();
  onSessionEnd(() => void (last = Promise.resolve()));
  return <Answer>(act: () => Promise<Answer>) => {
    const next = last.then(act, act);
    last = next.catch(() => {});
    return next;
  };
}
