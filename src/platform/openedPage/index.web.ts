/** This is read only once, because the app removes secrets from the address bar afterwards. */
export const openedPage = globalThis.location?.href ?? '';
