import { bindToSession } from './sessionBound';

/**
 * For what belongs to the run of the application, not to a session: the start, texts, flags, signing in and out. It
 * goes on when a session ends.
 */
export const acrossSessions = {
  pause: (ms: number) => new Promise<void>(resolve => setTimeout(resolve, ms)),

  within<Value>(ms: number, promise: Promise<Value>): Promise<Value> {
    let timer: ReturnType<typeof setTimeout>;
    const tooLate = new Promise<never>((_, reject) => {
      timer = setTimeout(() => reject(new Error('This took too long')), ms);
    });
    return Promise.race([promise, tooLate]).finally(() => clearTimeout(timer));
  },
};

/** How long somebody is kept waiting for a step that can be done without. */
export const SHORT_TIMEOUT_MS = 5000;

/** A pause. When its session ends it never settles, so that nothing goes on for the next person. */
export const delay = (ms: number) => bindToSession(acrossSessions.pause(ms));

/** The same promise, but it fails after `ms`. When its session ends it never settles. */
export const withTimeout = <Value>(ms: number, promise: Promise<Value>) =>
  bindToSession(acrossSessions.within(ms, promise));

/**
 * The same promise, whose outcome says which one it was: {id, value} or {id, reason}.
 *
 * @public
 */
export const createPromiseWithMetadata = <Value, Id>(promise: Promise<Value>, id: Id) =>
  promise.then(
    value => ({ id, value }),
    reason => Promise.reject({ id, reason }),
  );
