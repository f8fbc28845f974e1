import { subModuleCodes } from '@/base/constants/app';
import { navigationRef } from './ref';
import type { RouteName, Routes } from './routes';

/**
 * The first page of a tab, whatever is open there. A new record each time: the navigation ignores parameters that it has
 * followed before.
 */
const firstOf = (tab: string, screen: string, params?: object) =>
  ({ name: 'TabBar', params: { screen: tab, params: { screen, params, pop: true } } }) as const;
const home = () => firstOf('Home', 'home');

export function openFirstOf(...tab: Parameters<typeof firstOf>) {
  const { name, params } = firstOf(...tab);
  navigationRef.navigate(name, params, { pop: true });
}
export const openHome = () => openFirstOf('Home', 'home');

/** The home, with nothing to go back to. */
export const resetToHome = () => navigationRef.reset({ index: 0, routes: [home()] });

export const goBackOrHome = () => (navigationRef.canGoBack() ? navigationRef.goBack() : resetToHome());

/**
 * Whether a tab has been shown since its screens exist. After a sign-in that leads back to another tab it hasn't, and would
 * drop a screen that is opened in it.
 */
function isAwake(tab: string) {
  const tabs = navigationRef.getRootState()?.routes.find(({ name }) => name === 'TabBar')?.state;
  return tabs?.routes.find(({ name }) => name === tab)?.state?.stale === false;
}

/** Opens a screen in a tab and closes whatever lies over the tabs, so that nobody gets back to it. */
export function openInTab(tab: string, screen: string, params?: object) {
  const open = () =>
    navigationRef.navigate(
      'TabBar',
      { screen: tab, params: { screen, initial: false, params } },
      { pop: true },
    );
  if (isAwake(tab)) return open();
  const stop = navigationRef.addListener('state', () => {
    if (!isAwake(tab)) return;
    stop();
    open();
  });
  navigationRef.navigate('TabBar', { screen: tab }, { pop: true });
}

export const openInHome = <Name extends RouteName>(screen: Name, params: Routes[Name]) =>
  openInTab('Home', screen, params);

/**
 * Opens the home page of a business line by its code. Those without a page of their own begin at the home.
 * @public
 */
export function navigateModuleHomepage(_navigation: unknown, businessUnit?: string) {
  if (businessUnit === subModuleCodes.AE) openInHome('Pharmacy', undefined);
  else if (businessUnit === subModuleCodes.HomeCare) openInHome('HCLandingPage', undefined);
  else openHome();
}
