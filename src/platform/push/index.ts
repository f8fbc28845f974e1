import type { Push } from './types';

/** The phone's push service plugs in here. Until it does, there is no token and no message. */
export const push: Push = {
  getFCMToken: () => {},
  onOpened: () => () => {},
};
