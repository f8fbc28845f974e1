import { useEffect, useState } from 'react';
import { RefreshControl } from 'react-native';
import { errorToast } from '@/server/network/toasts';

interface Read {
  data?: unknown;
  error?: unknown;
  isLoading: boolean;
  refetch: () => void;
}

/**
 * For a `refreshControl`: pulling the page down reads it again, and a failure is shown. The sign doesn't move when the
 * page reads something by itself.
 */
export function usePullToRefresh({ data, error, isLoading, refetch }: Read) {
  const [isPulled, setIsPulled] = useState(false);
  const [failure, setFailure] = useState<unknown>();
  if (isPulled && !isLoading) {
    setIsPulled(false);
    // A page without anything to show says it itself.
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
