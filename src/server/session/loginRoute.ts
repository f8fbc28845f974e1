import type { NavigationState, PartialState } from '@react-navigation/native';
import { UserManager } from '@/base/store/singletons/userManager';
import { resetToHome } from '@/base/navigation/home';
import { navigationRef } from '@/base/navigation/ref';

type State = NavigationState | PartialState<NavigationState>;

const LOGIN = 'LoginSSO';

/** Leaves nothing but the sign-in on the screen. Before there are screens, the splash is told to open it. */
export function navigateToLoginPage() {
  const manager = UserManager.getInstance();
  if (!navigationRef.isReady()) return manager.setIfNavigationFromDeeplink({ routeName: LOGIN });
  manager.setSplashProcessed(true);
  // A sign-in that has begun stays open.
  if (navigationRef.getRootState()!.routes.at(-1)!.name === LOGIN) leaveFormerScreens();
  else navigationRef.reset({ index: 0, routes: [{ name: LOGIN }] });
}

/** Whether no other screen lies under the sign-in: it was the first one, or a session has ended in it. */
export const isLoginAlone = () => navigationRef.getRootState()?.routes[0]?.name === LOGIN;

/**
 * Closes what may belong to the person who was signed in before: all that lies under the page in front, and beside it in the
 * other tabs.
 */
export function leaveFormerScreens() {
  if (!navigationRef.isReady()) return;
  const state = navigationRef.getRootState()!;
  const inFront = state.routes[state.index]!;
  const tabs = inFront.state;
  const routes = tabs?.routes.map((tab, at) =>
    at === tabs.index || !tab.state
      ? tab
      : { ...tab, state: { ...tab.state, index: 0, routes: tab.state.routes.slice(0, 1) } },
  );
  const page = routes ? { ...inFront, state: { ...tabs, routes } } : inFront;
  navigationRef.reset({ ...state, index: 0, routes: [page] } as State);
}

/** The screens before the home, to which nobody goes back after signing in. */
const beginnings: readonly string[] = ['Splash', 'LocaleSelectionScreen', 'OnBoarding'];

/** Whether somebody can be on this screen after the sign-in. */
export const isOwnScreen = ({ name }: { name: string }) => name !== LOGIN && !beginnings.includes(name);

/** Whether only the first page of a tab is open. */
function isAtBeginning({ type, index, routes }: State): boolean {
  const at = index ?? routes.length - 1;
  const inner = routes[at]?.state;
  return (type === 'tab' || at === 0) && (!inner || isAtBeginning(inner));
}

/** Whether the sign-in was opened from a tab's first page, so that there is no page to go back to. */
export function isLoginOverNothing() {
  const state = navigationRef.getRootState()!;
  const routes = state.routes.filter(isOwnScreen);
  return !routes.length || isAtBeginning({ ...state, index: routes.length - 1, routes });
}

/** Closes the sign-in. Somebody who had nothing else open gets the home. */
export function leaveLogin() {
  const state = navigationRef.getRootState()!;
  if (!state.routes.some(({ name }) => name === LOGIN)) return;
  const routes = state.routes.filter(isOwnScreen);
  if (routes.length) navigationRef.reset({ ...state, routes, index: routes.length - 1 });
  else resetToHome();
}
