import { createNavigationContainerRef } from '@react-navigation/native';
import type { AllRoutes, RouteName } from './routes';
import { declaredRoutes } from './screenLocations';

/** The root navigation, for code outside components. */
export const navigationRef = createNavigationContainerRef<AllRoutes>();

/** The key of the focused screen. */
export const focusedScreenKey = () =>
  navigationRef.isReady() ? navigationRef.getCurrentRoute()?.key : undefined;

/** Whether the root navigation contains this route. If the name is a literal, the compiler checks it. */
export const isRoute = <Name extends string>(name: Name & (string extends Name ? unknown : RouteName)) =>
  // The first screen is rendered before the navigation is ready.
  ((navigationRef.isReady() && navigationRef.getRootState()?.routeNames) || declaredRoutes()).includes(name);

/** Opens a screen whose name comes from a table or a link, so that the compiler can't check its parameters. */
export function openRoute(name: RouteName, params?: object, options?: { pop: boolean }) {
  navigationRef.navigate(...([name, params, options] as never));
}

interface ScreenNames {
  screen_name?: string;
  page_type?: string;
}
interface ReportedParams extends ScreenNames {
  dynamic_props?: ScreenNames;
  referrer_page?: string;
}

const getReportedParams = () =>
  (navigationRef.isReady() ? navigationRef.getCurrentRoute()?.params : undefined) as
    | ReportedParams
    | undefined;

/** The name and the page type of the focused screen, as analytics know them. */
export function focusedScreen() {
  const params = getReportedParams();
  const getName = (field: keyof ScreenNames) => params?.dynamic_props?.[field] ?? params?.[field] ?? '';
  return { screen_name: getName('screen_name'), page_type: getName('page_type') };
}

/** Like `focusedScreen`, with the screen from which the user has come. */
export const focusedScreenWithReferrer = () => ({
  ...focusedScreen(),
  referrer_page: getReportedParams()?.referrer_page ?? '',
});
