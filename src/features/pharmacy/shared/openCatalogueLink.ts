import { mayOpen } from '@/components/html/paragraphs';
import { openAddress } from '@/platform/openAddress';
import { isOwnLink } from '@/server/links/address';
import { openDeepLink } from '@/server/links/openDeepLink';
import { DEEPLINK_FROM } from '@/server/links/origins';

/** Opens what the catalogue says of a category, a brand or an offer. Somebody else's page opens in the browser. */
export function openCatalogueLink(link: string) {
  if (mayOpen(link) && !isOwnLink(link)) return void openAddress(link);
  const own = isOwnLink(link) ? link : `onevelmo://${link}`;
  void openDeepLink(DEEPLINK_FROM.NORMAL, { link: own, notToMoveOnHome: true });
}
