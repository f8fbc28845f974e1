import { onSessionEnd } from './sessionBound';

/** Runs things one after the other, whatever becomes of those before. Nobody waits for what another person has begun. */
export function createQueue() {
  let last: Promise<unknown> = Promise.resolve();
  onSessionEnd(() => void (last = Promise.resolve()));
  return <Answer>(act: () => Promise<Answer>) => {
    const next = last.then(act, act);
    last = next.catch(() => {});
    return next;
  };
}
