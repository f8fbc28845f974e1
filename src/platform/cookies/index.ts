import CookieManager from '@preeternal/react-native-cookie-manager';
import { requireNativeModule } from 'expo';
import type { Cookies } from './types';

let last: Promise<unknown> = Promise.resolve();

/** One after the other: a page finds nothing of the one before it, and keeps its own. */
function inTurn(change: () => Promise<unknown>): Promise<void> {
  const changed = last.then(change);
  last = changed.catch(() => {});
  return changed.then(() => {});
}

export const cookies: Cookies = {
  set: (address, list) =>
    inTurn(async () => {
      const secure = address.startsWith('https:');
      for (const cookie of list)
        await CookieManager.set(address, { ...cookie, path: '/', secure }, { iosCookieStore: 'webKit' });
    }),
  clear: () => inTurn(() => CookieManager.clearAllStores()),
  async clearPages() {
    await Promise.all([cookies.clear(), requireNativeModule('WebsiteData').clear()]);
  },
};
