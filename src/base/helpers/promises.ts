export const pause = (ms: number) => new Promise<void>(resolve => setTimeout(resolve, ms));

/** How long a person waits for what a step would like to have, but can do without. */
export const PATIENCE_MS = 5000;

/** The same promise, but it fails when it takes too long. */
export function within<Value>(ms: number, promise: Promise<Value>): Promise<Value> {
  let timer: ReturnType<typeof setTimeout>;
  const tooLate = new Promise<never>((_, reject) => {
    timer = setTimeout(() => reject(new Error('This took too long')), ms);
  });
  return Promise.race([promise, tooLate]).finally(() => clearTimeout(timer));
}

/** The same promise, whose outcome says which one it was: {id, value} or {id, reason}. */
export const createPromiseWithMetadata = <Value, Id>(promise: Promise<Value>, id: Id) =>
  promise.then(
    value => ({ id, value }),
    reason => Promise.reject({ id, reason }),
  );
