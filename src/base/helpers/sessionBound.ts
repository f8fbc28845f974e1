/**
 * Stands for the running session, and is replaced at its end. A sign-in replaces nothing, so what a guest has begun
 * goes on.
 */
let running = {};
const listeners = new Set<() => void>();

/**
 * The same promise, but if the session ends before, it never settles: the next person isn't met by what this one has
 * begun. `sendRequest`, `useMutation`, `delay` and `withTimeout` do this by themselves.
 */
export function bindToSession<Value>(promise: Promise<Value>): Promise<Value> {
  const own = running;
  return new Promise((resolve, reject) => {
    promise.then(
      value => own === running && resolve(value),
      error => own === running && reject(error),
    );
  });
}

/**
 * Calls `listener` at each end of a session, when the store has forgotten its person. Returns a function that stops it.
 */
export function onSessionEnd(listener: () => void) {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

/**
 * Called by the store at the end of every session. Nothing that was begun before arrives any more, not even during
 * `forget`.
 */
export function endWith<Result>(forget: () => Result): Result {
  running = {};
  const result = forget();
  for (const listener of listeners) listener();
  return result;
}
