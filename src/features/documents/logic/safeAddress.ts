import { Platform } from 'react-native';
import { settings } from '@/platform/settings';

/** Documents are shown only from encrypted addresses. A local gateway has none. */
export const isSafeAddress = (address = '') =>
  address.startsWith('https://') || address.startsWith(settings.staticHost);

/** The page that shows a Word file. iPhones do so by themselves; elsewhere there may be none. */
export function wordPage(address: string) {
  if (Platform.OS === 'ios') return address;
  return settings.officeViewer && `${settings.officeViewer}?src=${encodeURIComponent(address)}`;
}
