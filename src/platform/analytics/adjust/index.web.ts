import type { Attribution } from './types';

/** Adjust is only part of the apps for phones. */
export const adjust: Attribution = {
  start() {},
  trackEvent() {},
  setPushToken() {},
  processDeeplink() {},
  resolveDeepLink: async () => '',
};
