import { isValidUrl } from '@/base/helpers/links';
import { openAddress } from '@/platform/openAddress';
import { restartAfterRelease } from '@/platform/release';
import { errorToast } from '@/server/network/toasts';
import { isOwnLink } from './address';
import type { LinkOrigin } from './origins';
import { linkOf, type DeepLinkRequest } from './request';

/** Links with unknown schemes could start something that the user doesn't want. */
const hasUnknownScheme = (link: string) =>
  /^[a-z][\w+.-]*:/i.test(link) && !isValidUrl(link) && !isOwnLink(link);

/** Opens the screen of a link. The router is only loaded for the first link, because most screens only show links. */
export async function openDeepLink(origin: LinkOrigin, request: DeepLinkRequest) {
  const link = linkOf(request);
  if (/^(?:mailto|tel):/i.test(link)) return void openAddress(link);
  if (hasUnknownScheme(link)) return;
  try {
    const { DeepLink } = await import('./deepLink');
    await DeepLink.getInstance().handleDeeplinks(origin, request);
  } catch (error) {
    await restartAfterRelease();
    errorToast(error);
  }
}
