import { isRoute, navigationRef } from '@/base/navigation/ref';
import { UserManager } from '@/base/store/singletons/userManager';
import { DEEPLINK_FROM, type LinkOrigin } from './origins';

type LinkNavigator = (routeName: string, params?: object) => void;

interface Target {
  screen?: string;
  params?: Target;
}

type State =
  | { routeNames?: readonly string[]; routes: readonly { name: string; state?: unknown }[] }
  | undefined;

/** False when a navigator that is on the screen lacks a step of the way: its feature isn't built in. */
function leadsSomewhere(state: State, name: string, params?: Target): boolean {
  // What isn't on the screen yet opens as far as it can.
  if (!state?.routeNames) return true;
  if (!state.routeNames.includes(name)) return false;
  const inner = state.routes.find(route => route.name === name)?.state as State;
  return !params?.screen || leadsSomewhere(inner, params.screen, params.params);
}

/** Leaves nothing but this screen, the sign-in neither. */
function replaceLoginWithDeeplinkScreen(name: string, params?: object) {
  if (isRoute(name)) navigationRef.reset({ index: 0, routes: [{ name, params }] });
}

/** Opens a screen for a link of this origin. Until the splash has handed over, it is told to open it. */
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
      navigationRef.navigate(routeName, params, { pop: routeName === 'TabBar' });
  };

let current: LinkNavigator | undefined;

/** Opens a screen for the link in hand; nothing before the first link. */
export const deeplinkNavigationTypeFunction: LinkNavigator = (...target) => current?.(...target);

export const takeNavigatorFor = (origin: LinkOrigin) => void (current = getNavigatorFunction(origin));

/** An answer that a link waits for. Its screen opens as its own origin says, whatever link has come meanwhile. */
export async function meanwhile<Answer>(answer: Promise<Answer>): Promise<Answer> {
  const own = current;
  try {
    return await answer;
  } finally {
    current = own;
  }
}
