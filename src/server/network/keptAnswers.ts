import { currentLanguage } from '@/base/texts/text';
import { processValues } from '@/base/store/singletons/processValues';
import { addItemToCache, generateCacheKey, getCacheItem, removeCacheItem } from './memoryCache';
import type { RequestOptions } from './options';

interface Kept {
  text: string;
  until: number;
}

const LIFE_MS = 5 * 60_000;

/**
 * The cache key of a read. One that was sent with a credential has none, since its answer is for one person only, unless
 * it is known to be everyone's.
 */
export function cacheKeyOf(
  apiEndPoint: string,
  { method = 'GET', headers }: RequestOptions,
  isForEveryone = false,
) {
  const { Authorization, ...others } = headers ?? {};
  const isOnes = !!Authorization && !isForEveryone;
  if (method !== 'GET' || isOnes || processValues.disableLocalAPICache) return undefined;
  return generateCacheKey(apiEndPoint, { language: currentLanguage(), headers: others });
}

/** Kept as text, since callers change what they get. */
export const cacheAnswer = (place: string, answer: object) =>
  addItemToCache(place, { text: JSON.stringify(answer), until: Date.now() + LIFE_MS } satisfies Kept);

export function cachedAnswer(place: string) {
  const kept = getCacheItem(place) as Kept | undefined;
  if (!kept) return undefined;
  if (kept.until > Date.now()) return JSON.parse(kept.text);
  removeCacheItem(place);
  return undefined;
}
