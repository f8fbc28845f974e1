import { DeepLink } from '@/server/links/deepLink';
import { DEEPLINK_FROM } from '@/server/links/origins';

/** Opens what a tile or banner leads to. */
export const openContentLink = (link?: string, title?: string) =>
  void DeepLink.getInstance().handleDeeplinks(DEEPLINK_FROM.NORMAL, { link, title });
