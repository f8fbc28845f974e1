import type { WebviewParams } from '../params';

/**
 * A page outside this repository hands its person's session over as cookies. They hold tokens, which may have ended by now:
 * the website gets our own in their place.
 */
export function withOwnSession(given: WebviewParams & { cookies?: unknown }): WebviewParams {
  if (!('cookies' in given)) return given;
  const { cookies, ...params } = given;
  return { ...params, isSignedIn: params.isSignedIn || !!cookies };
}
