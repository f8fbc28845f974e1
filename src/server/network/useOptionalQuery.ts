import { useEffect } from 'react';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { connectivity } from '@/platform/connectivity';
import { useQuery } from './useQuery';

/**
 * Like `useQuery`, for a section that is hidden while it has no data, so that it can't offer a retry button. After a
 * failure it tries again by itself, when the user returns to the page or the network returns.
 */
export function useOptionalQuery<Input, Answer>(...params: Parameters<typeof useQuery<Input, Answer>>) {
  const query = useQuery(...params);
  const isMissing = !!query.error && query.data === undefined && !query.isFetching;
  useOnReturn(() => isMissing && query.refetch());
  useEffect(() => {
    if (!isMissing) return;
    let wasOffline = connectivity.isConnected() === false;
    // Only retry after an offline report: the first report arrives immediately, and only repeats the current state.
    return connectivity.watch(() => {
      const isOnline = connectivity.isConnected();
      if (wasOffline && isOnline) query.refetch();
      wasOffline = isOnline === false;
    });
  }, [isMissing]);
  return query;
}
