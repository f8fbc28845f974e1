import { errorToast } from '@/server/network/toasts';
import type { LinkOrigin } from './origins';
import type { DeepLinkRequest } from './request';

/** Opens what a link leads to. What finds its screen is loaded for the first link: most screens only offer them. */
export async function openDeepLink(origin: LinkOrigin, request: DeepLinkRequest) {
  try {
    const { DeepLink } = await import('./deepLink');
    await DeepLink.getInstance().handleDeeplinks(origin, request);
  } catch (error) {
    errorToast(error);
  }
}
