/** The same promise, whose outcome says which one it was: {id, value} or {id, reason}. */
export const createPromiseWithMetadata = <Value, Id>(promise: Promise<Value>, id: Id) =>
  promise.then(
    value => ({ id, value }),
    reason => Promise.reject({ id, reason }),
  );
