import { navigationRef } from '@/base/navigation/ref';

interface Wait {
  /** The key of the screen on which it began. */
  screen: string;
}

/** What the person in front of the screen waits for. */
const waits = new Set<Wait>();
const listeners = new Set<() => void>();
const tell = () => listeners.forEach(listener => listener());

/** Few requests take longer: their rows say so. */
const LIMIT_MS = 60_000;
/** Shows by itself that it waits. */
const SPLASH = 'Splash';

/** Somebody waits from now on, until the function is called that this returns, and at most for `ms`. */
export function beginWait(ms = LIMIT_MS) {
  const screen = navigationRef.isReady() ? navigationRef.getCurrentRoute() : undefined;
  if (!screen || screen.name === SPLASH) return () => {};
  const wait = { screen: screen.key };
  const end = () => {
    clearTimeout(timer);
    if (waits.delete(wait)) tell();
  };
  const timer = setTimeout(end, ms);
  waits.add(wait);
  tell();
  return end;
}

type State = { index?: number; routes: readonly { key?: string; state?: unknown }[] } | undefined;

/** True also for a screen that has opened screens of its own meanwhile. */
function isInFront(screen: string, state: State): boolean {
  const route = state?.routes[state.index ?? state.routes.length - 1];
  return !!route && (route.key === screen || isInFront(screen, route.state as State));
}

/** Whoever has left a screen no longer waits for what was asked there. */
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
