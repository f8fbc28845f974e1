import type { Push } from './types';

/** Browsers don't receive push messages from this app. */
export const push: Push = {
  requestToken: () => {},
  clear: () => {},
  onOpened: () => () => {},
};
