import { isValidUrl } from '@/base/helpers/links';
import { DEEPLINK_FROM } from '@/server/links/origins';
import { openDeepLink } from '@/server/links/openDeepLink';

/** A whole address, or a page of the application by its path. */
export const openAppLink = (link: string) =>
  void openDeepLink(DEEPLINK_FROM.NORMAL, { link: isValidUrl(link) ? link : `onevelmo://${link}` });
