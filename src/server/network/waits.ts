import { navigationRef } from '@/base/navigation/ref';

interface Wait {
  /** The key of the screen on which it began. */
  screen: string;
}

/** The running waits of the user. While there is one, the loader covers its screen. */
const waits = new Set<Wait>();
const listeners = new Set<() => void>();
const notifyListeners = () => listeners.forEach(listener => listener());

/** The few requests that take longer have a limit of their own. */
const LIMIT_MS = 60_000;
/** The splash screen has its own loading state. */
const SPLASH = 'Splash';

/** Shows the loader on the current screen, until the returned function is called, but no longer than `ms`. */
export function beginWait(ms = LIMIT_MS) {
  const screen = navigationRef.isReady() ? navigationRef.getCurrentRoute() : undefined;
  if (!screen || screen.name === SPLASH) return () => {};
  const wait = { screen: screen.key };
  const end = () => {
    clearTimeout(timer);
    if (waits.delete(wait)) notifyListeners();
  };
  const timer = setTimeout(end, ms);
  waits.add(wait);
  notifyListeners();
  return end;
}

type State = { index?: number; routes: readonly { key?: string; state?: unknown }[] } | undefined;

/** Whether this screen is focused, or contains the focused screen. */
function isInFront(screen: string, state: State): boolean {
  const route = state?.routes[state.index ?? state.routes.length - 1];
  return !!route && (route.key === screen || isInFront(screen, route.state as State));
}

/** Whether the loader covers the focused screen. A screen that the user has left doesn't count. */
export const isWaiting = () =>
  [...waits].some(({ screen }) => isInFront(screen, navigationRef.getRootState()));

export function watchWaits(listener: () => void) {
  listeners.add(listener);
  const stop = navigationRef.addListener('state', listener);
  return () => {
    listeners.delete(listener);
    stop();
  };
}
