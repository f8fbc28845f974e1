const items = new Map<unknown, unknown>();

/** What is worth keeping until the application ends, or a session does. */
export const addItemToCache = (key: unknown, value: unknown) => void items.set(key, value);
export const getCacheItem = (key: unknown) => items.get(key);
export const removeCacheItem = (key: unknown) => void items.delete(key);
export const clearCache = () => items.clear();

export const generateCacheKey = (key: string, params?: unknown) =>
  params ? key + JSON.stringify(params) : key;
