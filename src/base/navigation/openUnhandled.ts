import type { NavigationAction } from '@react-navigation/native';
import { preloadScreen } from './createStack';
import { openFirstScreen, openInTab, resetToHome } from './home';
import { openRoute } from './ref';
import type { RouteName } from './routes';
import { areTabsKnown, findScreen, TAB_BAR, type ScreenLocation } from './screenLocations';

interface RouteRequest {
  name: string;
  params?: object;
}

function open({ tab, screen, params }: ScreenLocation) {
  if (!tab) return openRoute(screen as RouteName, params);
  // The first screen of a tab opens together with the tab.
  if (findScreen(tab)!.screen === screen) openFirstScreen(tab, screen, params);
  else openInTab(tab, screen, params);
}

const findScreens = (routes: readonly RouteRequest[]) =>
  routes.flatMap(({ name, params }) => findScreen(name, params) ?? []);

/**
 * Handles navigation actions that no navigator has handled, because the screen is in another navigator than the one
 * that got the action. This happens with pages outside this repository, which only know the screens' names. This
 * function never opens a second tab bar.
 */
export function openUnhandled(action: NavigationAction) {
  if (areTabsKnown()) openInOtherNavigator(action);
  else void preloadScreen(TAB_BAR)?.then(() => openInOtherNavigator(action));
}

function openInOtherNavigator({ type, payload }: NavigationAction) {
  const { name, params, routes } = (payload ?? {}) as Partial<RouteRequest> & {
    routes?: readonly RouteRequest[];
  };
  const locations = findScreens(routes ?? (name ? [{ name, params }] : []));
  if (!locations.length) return console.warn(`There is no screen for ${type} ${name ?? ''}`);
  if (routes) resetToHome();
  locations.forEach(open);
}
