import { openDeepLink } from '@/server/links/openDeepLink';
import { DEEPLINK_FROM } from '@/server/links/origins';

/** Opens what a tile or banner leads to. The screen behind it may be told where that was pressed. */
export const openContentLink = (link?: string, title?: string, navigationParams?: Record<string, unknown>) =>
  void openDeepLink(DEEPLINK_FROM.NORMAL, { link, title, ...(navigationParams && { navigationParams }) });
