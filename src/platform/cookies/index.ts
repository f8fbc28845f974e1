import CookieManager from '@preeternal/react-native-cookie-manager';
import { requireNativeModule } from 'expo';
import type { Cookies } from './types';

let lastChange: Promise<unknown> = Promise.resolve();

/** Runs changes one after the other, so that a page never gets the cookies of the previous page, or loses its own. */
function enqueue(change: () => Promise<unknown>): Promise<void> {
  const result = lastChange.then(change);
  lastChange = result.catch(() => {});
  return result.then(() => {});
}

export const cookies: Cookies = {
  set: (address, list) =>
    enqueue(async () => {
      const secure = address.startsWith('https:');
      for (const cookie of list)
        await CookieManager.set(address, { ...cookie, path: '/', secure }, { iosCookieStore: 'webKit' });
    }),
  clear: () => enqueue(() => CookieManager.clearAllStores()),
  async clearWebsiteData() {
    await Promise.all([cookies.clear(), requireNativeModule('WebsiteData').clear()]);
  },
};
