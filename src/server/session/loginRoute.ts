import type { NavigationState, PartialState } from '@react-navigation/native';
import { resetToHome } from '@/base/navigation/home';
import { navigationRef } from '@/base/navigation/ref';
import { UserManager } from '@/base/store/singletons/userManager';

type State = NavigationState | PartialState<NavigationState>;

const LOGIN = 'LoginSSO';

/** Closes all screens but the sign-in. If the navigation isn't ready yet, the splash screen opens the sign-in. */
export function navigateToLoginPage() {
  const manager = UserManager.getInstance();
  if (!navigationRef.isReady()) return manager.setIfNavigationFromDeeplink({ routeName: LOGIN });
  manager.setSplashProcessed(true);
  // If the user is already signing in, that screen stays open.
  if (navigationRef.getRootState()!.routes.at(-1)!.name === LOGIN) closePreviousScreens();
  else navigationRef.reset({ index: 0, routes: [{ name: LOGIN }] });
}

/** Whether the sign-in is the first screen: the app has started with it, or the session has ended. */
export const isLoginFirstScreen = () => navigationRef.getRootState()?.routes[0]?.name === LOGIN;

/**
 * Closes all screens that may show the previous user's data: those below the focused page, and those in the other tabs.
 */
export function closePreviousScreens() {
  if (!navigationRef.isReady()) return;
  const state = navigationRef.getRootState()!;
  const focusedRoute = state.routes[state.index]!;
  const tabs = focusedRoute.state;
  const routes = tabs?.routes.map((tab, index) =>
    index === tabs.index || !tab.state
      ? tab
      : { ...tab, state: { ...tab.state, index: 0, routes: tab.state.routes.slice(0, 1) } },
  );
  const page = routes ? { ...focusedRoute, state: { ...tabs, routes } } : focusedRoute;
  navigationRef.reset({ ...state, index: 0, routes: [page] } as State);
}

/** The screens before the home screen, to which the user doesn't return after signing in. */
const startScreens: readonly string[] = ['Splash', 'LocaleSelectionScreen', 'OnBoarding'];

/** Whether this screen can stay open after the sign-in. */
export const canStayAfterSignIn = ({ name }: { name: string }) =>
  name !== LOGIN && !startScreens.includes(name);

/** Whether only the first page of a tab is open. */
function isOnFirstPage({ type, index, routes }: State): boolean {
  const focusedIndex = index ?? routes.length - 1;
  const inner = routes[focusedIndex]?.state;
  return (type === 'tab' || focusedIndex === 0) && (!inner || isOnFirstPage(inner));
}

/** Whether the sign-in was opened from the first page of a tab, so that the user doesn't need to return to a page. */
export function isLoginOverFirstPage() {
  const state = navigationRef.getRootState()!;
  const routes = state.routes.filter(canStayAfterSignIn);
  return !routes.length || isOnFirstPage({ ...state, index: routes.length - 1, routes });
}

/** Closes the sign-in. If no other screen is open, the home screen opens. */
export function closeLogin() {
  const state = navigationRef.getRootState()!;
  if (!state.routes.some(({ name }) => name === LOGIN)) return;
  const routes = state.routes.filter(canStayAfterSignIn);
  if (routes.length) navigationRef.reset({ ...state, routes, index: routes.length - 1 });
  else resetToHome();
}
