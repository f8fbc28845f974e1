import { openDeepLink } from '@/server/links/openDeepLink';
import { DEEPLINK_FROM } from '@/server/links/origins';

/** Opens the link of a tile or banner. `navigationParams` tell the screen where it was pressed. */
export const openContentLink = (link?: string, title?: string, navigationParams?: Record<string, unknown>) =>
  void openDeepLink(DEEPLINK_FROM.NORMAL, { link, title, ...(navigationParams && { navigationParams }) });
