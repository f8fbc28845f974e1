import type { Cookies } from './types';

const nothing = async () => {};

/** A browser lets the application reach nothing of the pages in its frames. */
export const cookies: Cookies = { set: nothing, clear: nothing, clearPages: nothing };
