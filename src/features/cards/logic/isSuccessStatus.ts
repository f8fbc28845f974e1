/**
 * Whether this status inside a successful answer means a success, too. `sendRequest` only knows the fields in which all
 * services write their refusals.
 */
export const isSuccessStatus = (status: unknown) => /^2\d\d$/.test(String(status));
