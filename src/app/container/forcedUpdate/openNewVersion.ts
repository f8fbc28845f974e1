import { device } from '@/platform/device';
import { openAddress } from '@/platform/openAddress';
import type { AppUpdateRecord } from './versions';

/** The app's page in a store, for a browser or for the store's own app. */
const STORE_PAGE = /^(https?|itms-appss?|market):\/\//i;

/** Opens the page of the phone's store that has the new version. */
export function openNewVersion({ appStoreUrl = '', playStoreUrl = '' }: AppUpdateRecord) {
  const page = device.platform === 'ios' ? appStoreUrl : playStoreUrl;
  if (STORE_PAGE.test(page)) void openAddress(page);
}
