import type { Cookies } from './types';

const noop = async () => {};

/** In a browser, the app can't access the data of pages in its frames. */
export const cookies: Cookies = { set: noop, clear: noop, clearWebsiteData: noop };
