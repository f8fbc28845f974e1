import type { Cookies } from './types';

/** Pages in frames have none of the application's, and it has no say in theirs. */
export const cookies: Cookies = {
  set: async () => {},
  clear: async () => {},
};
