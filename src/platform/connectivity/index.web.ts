import type { Connectivity } from './types';

export const connectivity: Connectivity = {
  isConnected: () => navigator.onLine,
  watch(listener) {
    const controller = new AbortController();
    for (const name of ['online', 'offline'])
      window.addEventListener(name, listener, { signal: controller.signal });
    listener();
    return () => controller.abort();
  },
  // The browser always knows its current state.
  check: () => {},
};
