import { navigationRef } from '@/base/navigation/ref';

interface Wait {
  /** The key of the screen on which the user waits. */
  screen: string;
}

/** While there is an entry, the loader covers the entry's screen. */
const waits = new Set<Wait>();
const listeners = new Set<() => void>();
const notifyListeners = () => listeners.forEach(listener => listener());

/** Requests that take longer pass their own limit. */
const LIMIT_MS = 60_000;
/** The splash screen has its own loading state. */
const SPLASH = 'Splash';

/** Shows the loader on the current screen, until the returned function is called, but no longer than `ms`. */
export function showLoader(ms = LIMIT_MS) {
  const screen = navigationRef.isReady() ? navigationRef.getCurrentRoute() : undefined;
  if (!screen || screen.name === SPLASH) return () => {};
  const wait = { screen: screen.key };
  const hide = () => {
    clearTimeout(timer);
    if (waits.delete(wait)) notifyListeners();
  };
  const timer = setTimeout(hide, ms);
  waits.add(wait);
  notifyListeners();
  return hide;
}

type State = { index?: number; routes: readonly { key?: string; state?: unknown }[] } | undefined;

/** Whether this screen is focused, or contains the focused screen. */
function isFocused(screen: string, state: State): boolean {
  const route = state?.routes[state.index ?? state.routes.length - 1];
  return !!route && (route.key === screen || isFocused(screen, route.state as State));
}

/** Whether the loader covers the focused screen. A screen that the user has left doesn't count. */
export const isLoaderVisible = () =>
  [...waits].some(({ screen }) => isFocused(screen, navigationRef.getRootState()));

export function watchLoader(listener: () => void) {
  listeners.add(listener);
  const stop = navigationRef.addListener('state', listener);
  return () => {
    listeners.delete(listener);
    stop();
  };
}
