/** A request record with nothing in it. */
export const initialAPIState = { isLoading: false, data: null, error: null };
