import { createNavigationContainerRef } from '@react-navigation/native';
import { declaredRoutes } from './places';
import type { AllRoutes, RouteName } from './routes';

/** The root navigation, for code outside screens. */
export const navigationRef = createNavigationContainerRef<AllRoutes>();

/** The key of the page in front. */
export const focusedScreenKey = () =>
  navigationRef.isReady() ? navigationRef.getCurrentRoute()?.key : undefined;

/** Whether the root navigation has this route: features bring theirs along. A name that is written out has to be one. */
export const isRoute = <Name extends string>(name: Name & (string extends Name ? unknown : RouteName)) =>
  // The first screen is drawn before the navigation can be asked.
  ((navigationRef.isReady() && navigationRef.getRootState()?.routeNames) || declaredRoutes()).includes(name);

/** Opens a screen that a table or a link names, with parameters that nobody can check before. */
export function openRoute(name: RouteName, params?: object, how?: { pop: boolean }) {
  navigationRef.navigate(...([name, params, how] as never));
}

interface Names {
  screen_name?: string;
  page_type?: string;
}
interface Reported extends Names {
  dynamic_props?: Names;
  referrer_page?: string;
}

const reportedParams = () =>
  (navigationRef.isReady() ? navigationRef.getCurrentRoute()?.params : undefined) as Reported | undefined;

/** Screen name and page type of the screen in front, as analytics call them. */
export function focusedScreen() {
  const params = reportedParams();
  const named = (field: keyof Names) => params?.dynamic_props?.[field] ?? params?.[field] ?? '';
  return { screen_name: named('screen_name'), page_type: named('page_type') };
}

/** The same, with the page that led there. */
export const focusedWithReferrer = () => ({
  ...focusedScreen(),
  referrer_page: reportedParams()?.referrer_page ?? '',
});
