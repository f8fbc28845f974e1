import type { WebviewParams } from '../params';

/**
 * Pages outside this repository send the user's session to the web page as cookies, whose tokens may have expired. The
 * page gets the app's current session instead.
 */
export function replaceSessionCookies(routeParams: WebviewParams & { cookies?: unknown }): WebviewParams {
  if (!('cookies' in routeParams)) return routeParams;
  const { cookies, ...params } = routeParams;
  return { ...params, isSignedIn: params.isSignedIn || !!cookies };
}
