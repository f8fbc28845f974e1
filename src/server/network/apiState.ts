/** The state of a request that hasn't been sent. */
export const initialAPIState = { isLoading: false, data: null, error: null };
