import { navigationRef } from './ref';

/**
 * The first page of the home tab, whatever is open there. A new record each time: the navigation ignores parameters that
 * it has followed before.
 */
const home = () =>
  ({ name: 'TabBar', params: { screen: 'Home', params: { screen: 'home', pop: true } } }) as const;

export function openHome() {
  const { name, params } = home();
  navigationRef.navigate(name, params, { pop: true });
}

/** The home, with nothing to go back to. */
export const resetToHome = () => navigationRef.reset({ index: 0, routes: [home()] });

export const goBackOrHome = () => (navigationRef.canGoBack() ? navigationRef.goBack() : resetToHome());
