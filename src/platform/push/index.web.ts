import type { Push } from './types';

/** The browser takes no push messages. */
export const push: Push = {
  requestToken: () => {},
  clear: () => {},
  onOpened: () => () => {},
};
