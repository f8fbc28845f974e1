let last: Promise<unknown> = Promise.resolve();

/** One after the other: each answer is the whole cart, and an older one must not undo a newer. */
export function inTurn<Answer>(act: () => Promise<Answer>) {
  const next = last.then(act, act);
  last = next.catch(() => {});
  return next;
}
