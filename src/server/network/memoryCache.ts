const items = new Map<unknown, unknown>();

/** Caches a value until the app or the session ends. */
export const addItemToCache = (key: unknown, value: unknown) => void items.set(key, value);
export const getCacheItem = (key: unknown) => items.get(key);
export const removeCacheItem = (key: unknown) => void items.delete(key);
export const clearCache = () => items.clear();

export const generateCacheKey = (key: string, params?: unknown) =>
  params ? key + JSON.stringify(params) : key;
