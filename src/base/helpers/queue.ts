/** Runs things one after the other, whatever becomes of those before. */
export function createQueue() {
  let last: Promise<unknown> = Promise.resolve();
  return <Answer>(act: () => Promise<Answer>) => {
    const next = last.then(act, act);
    last = next.catch(() => {});
    return next;
  };
}
