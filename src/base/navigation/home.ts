import { subModuleCodes } from '@/base/constants/app';
import { navigationRef } from './ref';
import type { RouteName, Routes } from './routes';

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

/**
 * Whether the home's tab has been shown since its screens exist. After a sign-in that leads back to another tab it hasn't,
 * and would drop a screen that is opened in it.
 */
function isHomeAwake() {
  const tabs = navigationRef.getRootState()?.routes.find(({ name }) => name === 'TabBar')?.state;
  return tabs?.routes.find(({ name }) => name === 'Home')?.state?.stale === false;
}

/** Opens a screen in the home's tab and closes whatever lies over the tabs, so that nobody gets back to it. */
export function openInHome<Name extends RouteName>(screen: Name, params: Routes[Name]) {
  const open = () =>
    navigationRef.navigate(
      'TabBar',
      { screen: 'Home', params: { screen, initial: false, params } },
      { pop: true },
    );
  if (isHomeAwake()) return open();
  const stop = navigationRef.addListener('state', () => {
    if (!isHomeAwake()) return;
    stop();
    open();
  });
  openHome();
}

/**
 * Opens the home page of a business line by its code. Those without a page of their own begin at the home.
 * @public
 */
export function navigateModuleHomepage(_navigation: unknown, businessUnit?: string) {
  if (businessUnit === subModuleCodes.AE) openInHome('Pharmacy', undefined);
  else if (businessUnit === subModuleCodes.HomeCare) openInHome('HCLandingPage', undefined);
  else openHome();
}
