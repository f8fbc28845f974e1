import { isRoute, navigationRef, openRoute } from '@/base/navigation/ref';
import type { RouteName } from '@/base/navigation/routes';
import { UserManager } from '@/base/store/singletons/userManager';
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
      openRoute(routeName, params, { pop: routeName === 'TabBar' });
  };

let current: LinkNavigator | undefined;

/** Opens a screen for the link in hand; nothing before the first link. */
export const deeplinkNavigationTypeFunction: LinkNavigator = (...target) => current?.(...target);

export const takeNavigatorFor = (origin: LinkOrigin) => void (current = getNavigatorFunction(origin));

/**
 * Waits for an answer on behalf of the link in hand. Another link may come meanwhile, so afterwards the first one's way
 * of opening screens is put back.
 */
export async function meanwhile<Answer>(answer: Promise<Answer>): Promise<Answer> {
  const own = current;
  try {
    return await answer;
  } finally {
    current = own;
  }
}
