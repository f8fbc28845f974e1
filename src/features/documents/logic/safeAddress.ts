import { Platform } from 'react-native';
import { settings } from '@/platform/settings';

/** Documents are shown only from HTTPS addresses. A local gateway has none, so its address is allowed too. */
export const isSafeAddress = (address = '') =>
  address.startsWith('https://') || address.startsWith(settings.staticHost);

/** The address of a page that shows a Word file. An iPhone can show the file itself; elsewhere there may be no page. */
export function getWordPage(address: string) {
  if (Platform.OS === 'ios') return address;
  return settings.officeViewer && `${settings.officeViewer}?src=${encodeURIComponent(address)}`;
}
