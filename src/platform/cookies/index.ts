import CookieManager from '@preeternal/react-native-cookie-manager';
import type { Cookies } from './types';

export const cookies: Cookies = {
  async set(address, list) {
    const secure = address.startsWith('https:');
    for (const cookie of list)
      await CookieManager.set(address, { ...cookie, path: '/', secure }, { iosCookieStore: 'webKit' });
  },
  async clear() {
    await CookieManager.clearAllStores();
  },
};
