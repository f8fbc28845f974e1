import type { Connectivity } from './types';

export const connectivity: Connectivity = {
  isConnected: () => navigator.onLine,
  watch(listener) {
    const stop = new AbortController();
    for (const name of ['online', 'offline'])
      window.addEventListener(name, listener, { signal: stop.signal });
    listener();
    return () => stop.abort();
  },
  // The browser always knows.
  check: () => {},
};
