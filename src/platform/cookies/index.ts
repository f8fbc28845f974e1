import CookieManager from '@preeternal/react-native-cookie-manager';
import { requireNativeModule } from 'expo';
import type { Cookies } from './types';

let last: Promise<unknown> | undefined;

/**
 * One after the other: a page finds nothing of the one before it, and keeps its own. The first finds nothing of a run that
 * has ended in the middle of a call.
 */
function inTurn(change: () => Promise<unknown>): Promise<void> {
  const changed = (last ?? CookieManager.clearAllStores().catch(() => {})).then(change);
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
