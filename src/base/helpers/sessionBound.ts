/** Stands for the running session. A guest has none: what a guest begins goes on after the sign-in. */
let running = {};
const listeners = new Set<() => void>();

/**
 * The same promise, as long as the session lasts in which this is called. After its end it never settles, so what
 * waits for it doesn't happen to the next person. For whatever takes a while: `ask`, `useAct`, `pause` and `within` do
 * it by themselves.
 */
export function ofSession<Value>(promise: Promise<Value>): Promise<Value> {
  const own = running;
  return new Promise((resolve, reject) => {
    promise.then(
      value => own === running && resolve(value),
      error => own === running && reject(error),
    );
  });
}

/** Hears of each end of a session, when the store has forgotten its person. Returns what ends that. */
export function onSessionEnd(listener: () => void) {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

/** The store does this with every session that ends: nothing that has begun in it arrives, whatever `forget` sets off. */
export function endWith<Result>(forget: () => Result): Result {
  running = {};
  const result = forget();
  for (const listener of listeners) listener();
  return result;
}
