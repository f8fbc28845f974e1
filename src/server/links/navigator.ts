import { StackActions } from '@react-navigation/native';
import { isRoute, navigationRef, openRoute, focusedScreenKey } from '@/base/navigation/ref';
import type { RouteName } from '@/base/navigation/routes';
import { findScreen, TAB_BAR } from '@/base/navigation/screenLocations';
import { UserManager } from '@/base/store/singletons/userManager';
import { deviceEvents } from '@/platform/events';
import { DROPPED } from '@/server/network/send';
import { DEEPLINK_FROM, type LinkOrigin } from './origins';

type LinkNavigator = (routeName: RouteName, params?: object) => void;

interface Target {
  screen?: string;
  params?: Target;
}

type State =
  | { routeNames?: readonly string[]; routes: readonly { name: string; state?: unknown }[] }
  | undefined;

/** Returns false if an open navigator doesn't know the screen, because its feature isn't part of the build. */
function canOpen(state: State, name: string, params?: Target): boolean {
  // A navigator that isn't open yet has no state, so its screens are unknown.
  if (!state?.routeNames) return true;
  if (!state.routeNames.includes(name)) return false;
  const innerState = state.routes.find(route => route.name === name)?.state as State;
  return !params?.screen || canOpen(innerState, params.screen, params.params);
}

/** Closes all other screens, including the sign-in. */
function replaceLoginWithDeeplinkScreen(name: RouteName, params?: object) {
  if (isRoute(name)) navigationRef.reset({ index: 0, routes: [{ name, params }] });
}

/** Opens a screen. If the link leads to the current screen, this screen is told to refresh its data. */
function openOrRefresh(name: RouteName, params: object | undefined, open: () => void) {
  const previousRoute = navigationRef.getCurrentRoute();
  open();
  const isSameScreen = previousRoute && previousRoute.name === findScreen(name, params)?.screen;
  if (isSameScreen && navigationRef.getCurrentRoute()?.key === previousRoute.key)
    deviceEvents.emit('OpenedAgain');
}

/**
 * Returns the function that opens screens for a link of this origin. While the splash screen is visible, the target is
 * only stored, and the splash screen opens it later.
 */
const getNavigatorFunction =
  (origin: LinkOrigin): LinkNavigator =>
  (routeName, params) => {
    const manager = UserManager.getInstance();
    const isAfterLogin = origin === DEEPLINK_FROM.AFTER_LOGIN;
    if (!navigationRef.isReady() || !(isAfterLogin || manager.values.isSplashProcessed))
      manager.setIfNavigationFromDeeplink({ routeName, params });
    else if (isAfterLogin) replaceLoginWithDeeplinkScreen(routeName, params);
    else if (canOpen(navigationRef.getRootState(), routeName, params))
      // Screens may cover the tab bar. A second tab bar would have a navigation state of its own.
      openOrRefresh(routeName, params, () => openRoute(routeName, params, { pop: routeName === 'TabBar' }));
  };

/** The link that the user has opened last. */
let currentLink: { origin: LinkOrigin; open: LinkNavigator } | undefined;

/** Opens a screen for the current link. Does nothing if no link was opened yet. */
export const deeplinkNavigationTypeFunction: LinkNavigator = (...target) => currentLink?.open(...target);

/** Makes this link the current one. Returns a function that tells whether a newer link has replaced it. */
export function startLink(origin: LinkOrigin) {
  const link = { origin, open: getNavigatorFunction(origin) };
  currentLink = link;
  return () => currentLink !== link;
}

/**
 * Waits for an answer that the current link needs. If the user opens another link meanwhile, the promise never settles,
 * so that the older link doesn't replace the screen of the newer one.
 */
export function unlessReplaced<Answer>(answer: Promise<Answer>): Promise<Answer> {
  const link = currentLink;
  return new Promise((resolve, reject) => {
    answer.then(
      value => link === currentLink && resolve(value),
      error => link === currentLink && reject(error),
    );
  });
}

/**
 * Waits for the data of a link's screen. If the link was pressed inside the app and the user has opened another screen
 * meanwhile, the promise rejects with a silent error, and the user stays there.
 */
export function unlessUserLeft<Answer>(answer: Promise<Answer>): Promise<Answer> {
  const screenKey = currentLink?.origin === DEEPLINK_FROM.NORMAL && focusedScreenKey();
  return unlessReplaced(answer).finally(() => {
    if (screenKey && screenKey !== focusedScreenKey()) throw { errorCode: DROPPED };
  });
}

/**
 * Opens a screen above the current page, if this page covers the tabs, so that the user's input there isn't lost.
 * Returns false if that isn't possible.
 */
export function openOverPage(screen: RouteName, params: object, isOverTabs = false) {
  const isNavigationReady = UserManager.getInstance().values.isSplashProcessed && navigationRef.isReady();
  if (!isNavigationReady || currentLink?.origin === DEEPLINK_FROM.AFTER_LOGIN || !isRoute(screen))
    return false;
  if (!isOverTabs && navigationRef.getRootState()?.routes.at(-1)?.name === TAB_BAR) return false;
  openOrRefresh(screen, params, () => navigationRef.dispatch(StackActions.push(screen, params)));
  return true;
}
