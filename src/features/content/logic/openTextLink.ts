import { openAddress } from '@/platform/openAddress';
import { isExternalPage } from '@/server/links/address';
import { openContentLink } from './openContentLink';

/** Opens a link in or next to a text that editors wrote. Other sites open in the browser. */
export function openTextLink(link?: string) {
  if (!link) return;
  if (isExternalPage(link)) void openAddress(link);
  else openContentLink(link);
}
