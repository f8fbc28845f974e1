import { withTimeout } from '@/base/helpers/promises';

type Loader = () => Promise<unknown>;
const loaders = new Set<Loader>();

/** Registers a loader for data at the top of the home screen. If this data arrived later, the page would jump. */
export const beforeSignedIn = (load: Loader) => void loaders.add(load);

/** The longest time that a sign-in waits for this data. */
const TIMEOUT_MS = 600;

export const loadFirstScreenData = () =>
  withTimeout(TIMEOUT_MS, Promise.all([...loaders].map(load => load()))).catch(() => {});

const listeners = new Set<() => void>();

/**
 * Calls the listener after each sign-in, when the first screen is visible. Returns a function that removes the
 * listener.
 */
export function afterSignIn(listener: () => void) {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

export const notifySignedIn = () => listeners.forEach(listener => listener());
