import { useEffect, useRef } from 'react';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { connectivity } from '@/platform/connectivity';
import { MAX_AGE_MS } from './answerCache';
import type { ApiError } from './send';

interface Query {
  error?: ApiError;
  isFetching: boolean;
  refetch: () => void;
}

/**
 * Loads the data of a query again when the user returns to the screen or the app, if the data is older than five
 * minutes. After a failure it also tries again when the user or the network returns.
 */
export function useAutomaticRefetch({ error, isFetching, refetch }: Query) {
  const finishedAt = useRef(0);
  useEffect(() => {
    if (!isFetching) finishedAt.current = Date.now();
  }, [isFetching]);
  const hasFailed = !!error && !isFetching;
  useOnReturn(() => {
    const isOutdated = !isFetching && Date.now() - finishedAt.current > MAX_AGE_MS;
    if (hasFailed || isOutdated) refetch();
  });
  useEffect(() => {
    if (!hasFailed) return;
    let wasOffline = connectivity.isConnected() === false;
    // Only retry after an offline report: the first report arrives immediately, and only repeats the current state.
    return connectivity.watch(() => {
      const isOnline = connectivity.isConnected();
      if (wasOffline && isOnline) refetch();
      wasOffline = isOnline === false;
    });
  }, [hasFailed]);
}
