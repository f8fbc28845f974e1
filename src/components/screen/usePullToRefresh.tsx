import { useEffect, useState } from 'react';
import { RefreshControl } from 'react-native';
import { errorToast } from '@/server/network/toasts';

interface QueryState {
  data?: unknown;
  error?: unknown;
  isFetching: boolean;
  refetch: () => void;
}

/**
 * Returns a `refreshControl`: pulling the page down reloads it, and a toast shows an error. The spinner doesn't appear
 * when the page reloads by itself.
 */
export function usePullToRefresh({ data, error, isFetching, refetch }: QueryState) {
  const [isPulled, setIsPulled] = useState(false);
  const [failure, setFailure] = useState<unknown>();
  if (isPulled && !isFetching) {
    setIsPulled(false);
    // A page without data shows the error itself.
    setFailure(data === undefined ? undefined : error);
  }
  useEffect(() => {
    if (failure) errorToast(failure);
  }, [failure]);
  const refresh = () => {
    setIsPulled(true);
    refetch();
  };
  return <RefreshControl refreshing={isPulled} onRefresh={refresh} />;
}
