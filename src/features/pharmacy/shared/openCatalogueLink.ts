import { isSafeLink } from '@/components/html/paragraphs';
import { openAddress } from '@/platform/openAddress';
import { isOwnLink } from '@/server/links/address';
import { openDeepLink } from '@/server/links/openDeepLink';
import { DEEPLINK_FROM } from '@/server/links/origins';

/** Opens the catalogue's link to a category, a brand or an offer. Links to other websites open in the browser. */
export function openCatalogueLink(link: string) {
  if (isSafeLink(link) && !isOwnLink(link)) return void openAddress(link);
  const own = isOwnLink(link) ? link : `onevelmo://${link}`;
  void openDeepLink(DEEPLINK_FROM.NORMAL, { link: own, notToMoveOnHome: true });
}
