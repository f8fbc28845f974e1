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
  // A sign-in that has begun goes on, but what lay under it was the former patient's.
  leaveFormerScreens();
  if (navigationRef.getRootState()!.routes.at(-1)!.name !== LOGIN)
    navigationRef.reset({ index: 0, routes: [{ name: LOGIN }] });
}

/** The sign-in lies over nothing: it was the first thing to open, or a session has ended in it. */
export const isLoginAlone = () => navigationRef.getRootState()?.routes[0]?.name === LOGIN;

/** Somebody signs in over another person, whose screens lie under the sign-in. */
export function leaveFormerScreens() {
  if (!navigationRef.isReady()) return;
  const state = navigationRef.getRootState()!;
  const inFront = state.routes[state.index]!;
  if (inFront.name === LOGIN) navigationRef.reset({ ...state, index: 0, routes: [inFront] });
}

/** What a new patient sees before the home. Nobody goes back there who has signed in. */
const beginnings: readonly string[] = ['Splash', 'LocaleSelectionScreen', 'OnBoarding'];

/** Where somebody can be after the sign-in. */
export const isOwnScreen = ({ name }: { name: string }) => name !== LOGIN && !beginnings.includes(name);

/** Nothing lies over the first page of a tab. */
function isAtBeginning({ type, index, routes }: State): boolean {
  const at = index ?? routes.length - 1;
  const inner = routes[at]?.state;
  return (type === 'tab' || at === 0) && (!inner || isAtBeginning(inner));
}

/** Under the sign-in nobody has opened a page. */
export function isLoginOverNothing() {
  const state = navigationRef.getRootState()!;
  const routes = state.routes.filter(isOwnScreen);
  return !routes.length || isAtBeginning({ ...state, index: routes.length - 1, routes });
}

/** Takes the sign-in off the screen, with the way back to it. Whoever had nothing else open gets the home. */
export function leaveLogin() {
  const state = navigationRef.getRootState()!;
  if (!state.routes.some(({ name }) => name === LOGIN)) return;
  const routes = state.routes.filter(isOwnScreen);
  if (routes.length) navigationRef.reset({ ...state, routes, index: routes.length - 1 });
  else resetToHome();
}
