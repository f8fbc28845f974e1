import { UserManager } from '@/base/store/singletons/userManager';
import { resetToHome } from '@/base/navigation/home';
import { navigationRef } from '@/base/navigation/ref';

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

/** Takes the sign-in off the screen, with the way back to it. Whoever had nothing else open gets the home. */
export function leaveLogin() {
  const state = navigationRef.getRootState()!;
  if (!state.routes.some(({ name }) => name === LOGIN)) return;
  const routes = state.routes.filter(({ name }) => name !== LOGIN && !beginnings.includes(name));
  if (routes.length) navigationRef.reset({ ...state, routes, index: routes.length - 1 });
  else resetToHome();
}
