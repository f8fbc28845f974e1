import { navigationRef } from '@/App/navigation/ref';

/** The sign-in lies over nothing: it was the first thing to open, or a session has ended in it. */
export const isSignInAlone = () => navigationRef.getRootState()?.routes[0]?.name === 'LoginSSO';

/** Leaves nothing open but the home tab. */
export const showOnlyHome = () =>
  navigationRef.reset({ index: 0, routes: [{ name: 'TabBar', params: { screen: 'Home' } }] });

/** Goes back; home when there is nothing to go back to. */
export function goBackOrHome() {
  if (navigationRef.canGoBack()) navigationRef.goBack();
  else showOnlyHome();
}
