import { openDeepLink } from '@/server/links/openDeepLink';
import { DEEPLINK_FROM } from '@/server/links/origins';

/** Opens what a tile or banner leads to. */
export const openContentLink = (link?: string, title?: string) =>
  void openDeepLink(DEEPLINK_FROM.NORMAL, { link, title });
