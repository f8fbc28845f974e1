import { bindToSession } from './sessionBound';

/**
 * Timers for work that belongs to the running app and not to a session: the start, texts, flags, signing in and out.
 * They continue when a session ends.
 */
export const acrossSessions = {
  delay: (ms: number) => new Promise<void>(resolve => setTimeout(resolve, ms)),

  withTimeout<Value>(ms: number, promise: Promise<Value>): Promise<Value> {
    let timer: ReturnType<typeof setTimeout>;
    const rejectAfterTimeout = new Promise<never>((_, reject) => {
      timer = setTimeout(() => reject(new Error('This took too long')), ms);
    });
    return Promise.race([promise, rejectAfterTimeout]).finally(() => clearTimeout(timer));
  },
};

/** How long the user waits for an optional step. */
export const SHORT_TIMEOUT_MS = 5000;

/**
 * Waits for this time. If the session ends meanwhile, the promise never settles, so that nothing continues for the next
 * user.
 */
export const delay = (ms: number) => bindToSession(acrossSessions.delay(ms));

/** Rejects if the promise takes longer than `ms`. If the session ends meanwhile, the result never settles. */
export const withTimeout = <Value>(ms: number, promise: Promise<Value>) =>
  bindToSession(acrossSessions.withTimeout(ms, promise));

/**
 * Adds an id to the result of a promise: `{ id, value }` or `{ id, reason }`.
 *
 * @public
 */
export const createPromiseWithMetadata = <Value, Id>(promise: Promise<Value>, id: Id) =>
  promise.then(
    value => ({ id, value }),
    reason => Promise.reject({ id, reason }),
  );
