import { useEffect, useRef, useState } from 'react';
import { useSelector } from 'react-redux';
import { reuseUnchanged } from '@/base/helpers/json';
import { activePatientId } from '@/base/store/patient';
import { currentLanguage } from '@/base/texts/text';
import { addItemToCache, generateCacheKey, getCacheItem, removeCacheItem } from './memoryCache';
import { isTransientError, type ApiError } from './send';

interface Got<Answer> {
  /** What was asked for, and in which round of asking. */
  about?: string;
  round?: number;
  answer?: Answer;
  error?: ApiError;
}

/**
 * Reads what a screen shows, and reads again when its input or the patient in use changes. An answer to anything but
 * the present input is dropped, so a slow one never covers a newer one. Without an input (null) nothing is read.
 */
export function useQuery<Input, Answer>(
  input: Input | null,
  /** `last` is what it has read before for the same input. */
  read: (input: Input, last?: Answer) => Promise<Answer>,
  /** With a name of its own it shows at once when it is opened again, as it last was, and is read anew behind that. */
  keptAs?: string,
) {
  const patient = useSelector(activePatientId);
  const [round, setRound] = useState(0);
  const about = input === null ? undefined : JSON.stringify([patient, input]);
  const place = keptAs && about && generateCacheKey(keptAs, [currentLanguage(), about]);
  const [got, setGot] = useState((): Got<Answer> =>
    place ? { about, answer: getCacheItem(place) as Answer | undefined } : {},
  );

  /** The latest request, as long as its answer counts. */
  const latest = useRef<{ about: string; round: number; isWanted: boolean }>(undefined);

  useEffect(() => {
    if (about === undefined) return;
    const request = { about, round, isWanted: true };
    latest.current = request;
    read(input!, got.about === about ? got.answer : undefined).then(
      answer => {
        if (!request.isWanted) return;
        setGot(last => ({
          about,
          round,
          answer: last.about === about ? reuseUnchanged(last.answer, answer) : answer,
        }));
        if (place) addItemToCache(place, answer);
      },
      (error?: ApiError) => {
        if (!request.isWanted) return;
        // What is there stays until it is refused.
        const staysTrue = isTransientError(error);
        if (place && !staysTrue) removeCacheItem(place);
        setGot(last => ({
          about,
          round,
          error,
          answer: last.about === about && staysTrue ? last.answer : undefined,
        }));
      },
    );
    return () => {
      request.isWanted = false;
    };
    // `about` stands for the input, whose identity changes with every drawing.
  }, [about, round]);

  // While it is read again, what was read before stays on the screen.
  const isHere = about !== undefined && got.about === about;
  return {
    data: isHere ? got.answer : undefined,
    error: isHere ? got.error : undefined,
    isLoading: about !== undefined && !(isHere && got.round === round),
    /** Asks again, for a retry button or a pull to refresh. */
    refetch: () => setRound(count => count + 1),
    /** Shows what the service has just confirmed. An answer that is still underway may be older, and is dropped. */
    setData(answer: Answer) {
      const request = latest.current;
      if (!request || request.about !== about) return;
      request.isWanted = false;
      setGot({ about, round: request.round, answer });
      if (place) addItemToCache(place, answer);
    },
  };
}
