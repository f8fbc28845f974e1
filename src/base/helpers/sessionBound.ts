/**
 * Identifies the running session, and is replaced when the session ends. Signing in doesn't replace it, so work that a
 * guest has begun continues.
 */
let currentSession = {};
const listeners = new Set<() => void>();

/**
 * Returns a promise that never settles if the session ends first, so that the next user isn't affected by the work.
 * `sendRequest`, `useMutation`, `delay` and `withTimeout` already do this.
 */
export function bindToSession<Value>(promise: Promise<Value>): Promise<Value> {
  const session = currentSession;
  return new Promise((resolve, reject) => {
    promise.then(
      value => session === currentSession && resolve(value),
      error => session === currentSession && reject(error),
    );
  });
}

/**
 * Calls `listener` each time a session ends, after the user's data has been removed from the store. Returns a function
 * that removes the listener.
 */
export function onSessionEnd(listener: () => void) {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

/**
 * The store calls this at the end of each session. Promises from `bindToSession` that are still pending never settle,
 * not even while `clearStore` runs.
 */
export function endWith<Result>(clearStore: () => Result): Result {
  currentSession = {};
  const result = clearStore();
  for (const listener of listeners) listener();
  return result;
}
