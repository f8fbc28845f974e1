import { subModuleCodes } from '@/base/constants/app';
import { navigationRef } from './ref';
import type { RouteName, Routes } from './routes';

/**
 * Parameters that lead to the first screen of a tab, whichever screens are open there. They are a new object each time,
 * since the navigation ignores an object that it has already handled.
 */
const getFirstScreen = (tab: string, screen: string, params?: object) =>
  ({ name: 'TabBar', params: { screen: tab, params: { screen, params, pop: true } } }) as const;
const getHomeRoute = () => getFirstScreen('Home', 'home');

export function openFirstScreen(...tab: Parameters<typeof getFirstScreen>) {
  const { name, params } = getFirstScreen(...tab);
  navigationRef.navigate(name, params, { pop: true });
}
export const openHome = () => openFirstScreen('Home', 'home');

/** Opens the home screen, and closes all others. */
export const resetToHome = () => navigationRef.reset({ index: 0, routes: [getHomeRoute()] });

export const goBackOrHome = () => (navigationRef.canGoBack() ? navigationRef.goBack() : resetToHome());

/**
 * Whether the tab has been shown since its screens were created. If it hasn't, for example after a sign-in that leads
 * back to another tab, the navigation would ignore a request to open a screen in it.
 */
function isTabInitialized(tab: string) {
  const tabs = navigationRef.getRootState()?.routes.find(({ name }) => name === 'TabBar')?.state;
  return tabs?.routes.find(({ name }) => name === tab)?.state?.stale === false;
}

/** Opens a screen in a tab, and closes all screens above the tabs, so that the user can't go back to them. */
export function openInTab(tab: string, screen: string, params?: object) {
  const open = () =>
    navigationRef.navigate(
      'TabBar',
      { screen: tab, params: { screen, initial: false, params } },
      { pop: true },
    );
  if (isTabInitialized(tab)) return open();
  const removeListener = navigationRef.addListener('state', () => {
    if (!isTabInitialized(tab)) return;
    removeListener();
    open();
  });
  navigationRef.navigate('TabBar', { screen: tab }, { pop: true });
}

export const openInHome = <Name extends RouteName>(screen: Name, params: Routes[Name]) =>
  openInTab('Home', screen, params);

/**
 * Opens the home page of a business line by its code. Business lines without their own page open the app's home screen.
 * @public
 */
export function navigateModuleHomepage(_navigation: unknown, businessUnit?: string) {
  if (businessUnit === subModuleCodes.AE) openInHome('Pharmacy', undefined);
  else if (businessUnit === subModuleCodes.HomeCare) openInHome('HCLandingPage', undefined);
  else openHome();
}
