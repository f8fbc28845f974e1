import type { Cookies } from './types';

/** A browser lets the application set no cookies for pages in frames. */
export const cookies: Cookies = {
  set: async () => {},
  clear: async () => {},
};
