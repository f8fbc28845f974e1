import { processValues } from '@/base/store/singletons/processValues';
import { currentLanguage } from '@/base/texts/text';
import { addItemToCache, generateCacheKey, getCacheItem, removeCacheItem } from './memoryCache';
import type { RequestOptions } from './options';

interface CachedAnswer {
  text: string;
  until: number;
}

/** How old an answer may be before its data is loaded again. */
export const MAX_AGE_MS = 5 * 60_000;

/**
 * The cache key of a GET request; undefined if its answer must not be cached. This includes requests with a credential,
 * whose answers are personal, unless `isForEveryone` is set.
 */
export function getCacheKey(
  apiEndPoint: string,
  { method = 'GET', headers }: RequestOptions,
  isForEveryone = false,
) {
  const { Authorization, ...others } = headers ?? {};
  const isPersonal = !!Authorization && !isForEveryone;
  if (method !== 'GET' || isPersonal || processValues.disableLocalAPICache) return undefined;
  return generateCacheKey(apiEndPoint, { language: currentLanguage(), headers: others });
}

/** Caches the answer as text, since callers may change the object that they get. */
export const cacheAnswer = (cacheKey: string, answer: object) =>
  addItemToCache(cacheKey, {
    text: JSON.stringify(answer),
    until: Date.now() + MAX_AGE_MS,
  } satisfies CachedAnswer);

export function cachedAnswer(cacheKey: string) {
  const cached = getCacheItem(cacheKey) as CachedAnswer | undefined;
  if (!cached) return undefined;
  if (cached.until > Date.now()) return JSON.parse(cached.text);
  removeCacheItem(cacheKey);
  return undefined;
}
