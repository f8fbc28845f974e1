import { useEffect, useRef, useState } from 'react';
import { useSelector } from 'react-redux';
import { reuseUnchanged } from '@/base/helpers/json';
import { activePatientId } from '@/base/store/patient';
import { currentLanguage } from '@/base/texts/text';
import { addItemToCache, generateCacheKey, getCacheItem, removeCacheItem } from './memoryCache';
import { isTransientError, type ApiError } from './send';

interface QueryState<Answer> {
  /** The patient and the input of the request, and the round in which it was sent. */
  key?: string;
  round?: number;
  answer?: Answer;
  error?: ApiError;
}

/**
 * Loads the data of a screen, and loads it again when the input or the active patient changes. Only an answer to the
 * current input counts, so a slow one never replaces a newer one. With the input null nothing is loaded.
 */
export function useQuery<Input, Answer>(
  input: Input | null,
  /** `last` is the previous answer to the same input. */
  read: (input: Input, last?: Answer) => Promise<Answer>,
  /**
   * With this name the last answer is cached. When the screen opens again, it immediately shows this answer while a new
   * one is loaded.
   */
  cacheName?: string,
) {
  const patient = useSelector(activePatientId);
  const [round, setRound] = useState(0);
  const key = input === null ? undefined : JSON.stringify([patient, input]);
  const cacheKey = cacheName && key && generateCacheKey(cacheName, [currentLanguage(), key]);
  const [state, setState] = useState((): QueryState<Answer> =>
    cacheKey ? { key, answer: getCacheItem(cacheKey) as Answer | undefined } : {},
  );

  /** The latest request, and whether its answer still counts. */
  const latest = useRef<{ key: string; round: number; isWanted: boolean }>(undefined);

  useEffect(() => {
    if (key === undefined) return;
    const request = { key, round, isWanted: true };
    latest.current = request;
    read(input!, state.key === key ? state.answer : undefined).then(
      answer => {
        if (!request.isWanted) return;
        setState(last => ({
          key,
          round,
          answer: last.key === key ? reuseUnchanged(last.answer, answer) : answer,
        }));
        if (cacheKey) addItemToCache(cacheKey, answer);
      },
      (error?: ApiError) => {
        if (!request.isWanted) return;
        // The data stays on the screen, unless the server refuses.
        const isStillValid = isTransientError(error);
        if (cacheKey && !isStillValid) removeCacheItem(cacheKey);
        setState(last => ({
          key,
          round,
          error,
          answer: last.key === key && isStillValid ? last.answer : undefined,
        }));
      },
    );
    return () => {
      request.isWanted = false;
    };
    // `key` stands for the input, which is another object in every render.
  }, [key, round]);

  // The data stays on the screen while it is loaded again.
  const isCurrent = key !== undefined && state.key === key;
  return {
    data: isCurrent ? state.answer : undefined,
    error: isCurrent ? state.error : undefined,
    /** Also true while the data is loaded again. */
    isFetching: key !== undefined && !(isCurrent && state.round === round),
    /** Loads the data again, for a retry button or after pulling to refresh. */
    refetch: () => setRound(count => count + 1),
    /** Shows data that the service has just confirmed. The answer to a running request may be older, and is dropped. */
    setData(answer: Answer) {
      const request = latest.current;
      if (!request || request.key !== key) return;
      request.isWanted = false;
      setState({ key, round: request.round, answer });
      if (cacheKey) addItemToCache(cacheKey, answer);
    },
  };
}
