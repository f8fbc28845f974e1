import { isValidUrl } from '@/base/helpers/links';
import { openAddress } from '@/platform/openAddress';
import { errorToast } from '@/server/network/toasts';
import { isOwnLink } from './address';
import type { LinkOrigin } from './origins';
import { linkOf, type DeepLinkRequest } from './request';

/** Other schemes than these and ours could start something that nobody asked for. */
const isStrange = (link: string) => /^[a-z][\w+.-]*:/i.test(link) && !isValidUrl(link) && !isOwnLink(link);

/** Opens what a link leads to. What finds its screen is loaded for the first link: most screens only offer them. */
export async function openDeepLink(origin: LinkOrigin, request: DeepLinkRequest) {
  const link = linkOf(request);
  if (/^(?:mailto|tel):/i.test(link)) return void openAddress(link);
  if (isStrange(link)) return;
  try {
    const { DeepLink } = await import('./deepLink');
    await DeepLink.getInstance().handleDeeplinks(origin, request);
  } catch (error) {
    errorToast(error);
  }
}
