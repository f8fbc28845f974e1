import type { NavigationAction } from '@react-navigation/native';
import { openFirstOf, openInTab, resetToHome } from './home';
import { preloadScreen } from './createStack';
import { areTabsKnown, findScreen, TAB_BAR, type ScreenLocation } from './places';
import { openRoute } from './ref';
import type { RouteName } from './routes';

interface Named {
  name: string;
  params?: object;
}

function open({ tab, screen, params }: ScreenLocation) {
  if (!tab) return openRoute(screen as RouteName, params);
  // The first page of a tab is opened by the tab itself.
  if (findScreen(tab)!.screen === screen) openFirstOf(tab, screen, params);
  else openInTab(tab, screen, params);
}

const placesOf = (routes: readonly Named[]) =>
  routes.flatMap(({ name, params }) => findScreen(name, params) ?? []);

/**
 * Gets what no navigation has handled: a screen that is somewhere else than whoever opens it. Pages outside this repository
 * open all by their names alone. There is never a second tab bar.
 */
export function openUnhandled(action: NavigationAction) {
  if (areTabsKnown()) openElsewhere(action);
  else void preloadScreen(TAB_BAR)?.then(() => openElsewhere(action));
}

function openElsewhere({ type, payload }: NavigationAction) {
  const { name, params, routes } = (payload ?? {}) as Partial<Named> & { routes?: readonly Named[] };
  const places = placesOf(routes ?? (name ? [{ name, params }] : []));
  if (!places.length) return console.warn(`There is no screen for ${type} ${name ?? ''}`);
  if (routes) resetToHome();
  places.forEach(open);
}
