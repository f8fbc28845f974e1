import { Platform } from 'react-native';
import { settings } from '@/platform/settings';

/** Documents are shown only from HTTPS URLs. A local gateway has none, so its URLs are allowed, too. */
export const isSafeUrl = (url = '') => url.startsWith('https://') || url.startsWith(settings.staticHost);

/**
 * The URL of a page that shows a Word file. An iPhone can show the file itself; elsewhere there may be no such page.
 */
export function getWordPageUrl(url: string) {
  if (Platform.OS === 'ios') return url;
  return settings.officeViewer && `${settings.officeViewer}?src=${encodeURIComponent(url)}`;
}
