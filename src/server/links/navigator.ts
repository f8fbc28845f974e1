import { StackActions } from '@react-navigation/native';
import { findScreen, TAB_BAR } from '@/base/navigation/places';
import { isRoute, navigationRef, openRoute, focusedScreenKey } from '@/base/navigation/ref';
import type { RouteName } from '@/base/navigation/routes';
import { UserManager } from '@/base/store/singletons/userManager';
import { DROPPED } from '@/server/network/send';
import { deviceEvents } from '@/platform/events';
import { DEEPLINK_FROM, type LinkOrigin } from './origins';

type LinkNavigator = (routeName: RouteName, params?: object) => void;

interface Target {
  screen?: string;
  params?: Target;
}

type State =
  | { routeNames?: readonly string[]; routes: readonly { name: string; state?: unknown }[] }
  | undefined;

/** False when an open navigator doesn't know a screen on the way, since its feature isn't built in. */
function leadsSomewhere(state: State, name: string, params?: Target): boolean {
  // A navigator that isn't open yet can't be asked.
  if (!state?.routeNames) return true;
  if (!state.routeNames.includes(name)) return false;
  const inner = state.routes.find(route => route.name === name)?.state as State;
  return !params?.screen || leadsSomewhere(inner, params.screen, params.params);
}

/** Closes all other screens, the sign-in too. */
function replaceLoginWithDeeplinkScreen(name: RouteName, params?: object) {
  if (isRoute(name)) navigationRef.reset({ index: 0, routes: [{ name, params }] });
}

/** A link can lead to where somebody is already. What stands there may be old by then, so it hears of it. */
function openOrRenew(name: RouteName, params: object | undefined, open: () => void) {
  const before = navigationRef.getCurrentRoute();
  open();
  const isThere = before && before.name === findScreen(name, params)?.screen;
  if (isThere && navigationRef.getCurrentRoute()?.key === before.key) deviceEvents.emit('OpenedAgain');
}

/**
 * Opens a screen for a link of this origin. During the splash it only notes the screen, which the splash then opens.
 */
const getNavigatorFunction =
  (origin: LinkOrigin): LinkNavigator =>
  (routeName, params) => {
    const manager = UserManager.getInstance();
    const isAfterLogin = origin === DEEPLINK_FROM.AFTER_LOGIN;
    if (!navigationRef.isReady() || !(isAfterLogin || manager.values.isSplashProcessed))
      manager.setIfNavigationFromDeeplink({ routeName, params });
    else if (isAfterLogin) replaceLoginWithDeeplinkScreen(routeName, params);
    else if (leadsSomewhere(navigationRef.getRootState(), routeName, params))
      // Screens may lie over the tab bar; a second one would have tabs of its own.
      openOrRenew(routeName, params, () => openRoute(routeName, params, { pop: routeName === 'TabBar' }));
  };

/** The link that was pressed last. */
let inHand: { origin: LinkOrigin; open: LinkNavigator } | undefined;

/** Opens a screen for the link in hand; nothing before the first link. */
export const deeplinkNavigationTypeFunction: LinkNavigator = (...target) => inHand?.open(...target);

/** Another link is in hand from now on. Returns whether a newer one has taken its place. */
export function takeNavigatorFor(origin: LinkOrigin) {
  const own = { origin, open: getNavigatorFunction(origin) };
  inHand = own;
  return () => inHand !== own;
}

/**
 * Waits for an answer on behalf of the link in hand. If another one is pressed meanwhile the promise never settles: what
 * somebody reads by then would turn into something else under their finger.
 */
export function meanwhile<Answer>(answer: Promise<Answer>): Promise<Answer> {
  const own = inHand;
  return new Promise((resolve, reject) => {
    answer.then(
      value => own === inHand && resolve(value),
      error => own === inHand && reject(error),
    );
  });
}

/**
 * Waits for what a link leads to. Whoever has pressed it inside the application and gone elsewhere meanwhile stays there,
 * and hears nothing of it.
 */
export function whileThere<Answer>(answer: Promise<Answer>): Promise<Answer> {
  const before = inHand?.origin === DEEPLINK_FROM.NORMAL && focusedScreenKey();
  return meanwhile(answer).finally(() => {
    if (before && before !== focusedScreenKey()) throw { errorCode: DROPPED };
  });
}

/**
 * Opens a screen over a page that lies over the tabs, where it can: what somebody is writing there stays. Returns whether
 * it could.
 */
export function openOverPage(screen: RouteName, params: object, isOverTabs = false) {
  const isFollowed = UserManager.getInstance().values.isSplashProcessed && navigationRef.isReady();
  if (!isFollowed || inHand?.origin === DEEPLINK_FROM.AFTER_LOGIN || !isRoute(screen)) return false;
  if (!isOverTabs && navigationRef.getRootState()?.routes.at(-1)?.name === TAB_BAR) return false;
  openOrRenew(screen, params, () => navigationRef.dispatch(StackActions.push(screen, params)));
  return true;
}
