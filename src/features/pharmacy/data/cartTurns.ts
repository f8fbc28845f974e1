import { onSessionEnd } from '@/base/helpers/sessionBound';

let last: Promise<unknown> = Promise.resolve();

// Nobody waits for what another person has begun.
onSessionEnd(() => void (last = Promise.resolve()));

/** One after the other: each answer is the whole cart, and an older one must not undo a newer. */
export function inTurn<Answer>(act: () => Promise<Answer>) {
  const next = last.then(act, act);
  last = next.catch(() => {});
  return next;
}
