import { ofSession } from './sessionBound';

/**
 * For what belongs to the run of the application and not to a person: the start, texts and flags, signing in and out.
 * It goes on whoever leaves.
 */
export const ofRun = {
  pause: (ms: number) => new Promise<void>(resolve => setTimeout(resolve, ms)),

  within<Value>(ms: number, promise: Promise<Value>): Promise<Value> {
    let timer: ReturnType<typeof setTimeout>;
    const tooLate = new Promise<never>((_, reject) => {
      timer = setTimeout(() => reject(new Error('This took too long')), ms);
    });
    return Promise.race([promise, tooLate]).finally(() => clearTimeout(timer));
  },
};

/** How long a person waits for what a step would like to have, but can do without. */
export const PATIENCE_MS = 5000;

/** A pause that ends with its session: nothing comes after it for the next person. */
export const pause = (ms: number) => ofSession(ofRun.pause(ms));

/** The same promise, but it fails when it takes too long. It ends with its session, too. */
export const within = <Value>(ms: number, promise: Promise<Value>) => ofSession(ofRun.within(ms, promise));
