import { useEffect } from 'react';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { connectivity } from '@/platform/connectivity';
import { useQuery } from './useQuery';

/**
 * Like `useQuery`, for a part that its page can do without, and that hides while it has nothing: nobody sees there a way
 * to try again. So after a failure it tries by itself when one comes back to the page, or the network does.
 */
export function useOptionalQuery<Input, Answer>(...given: Parameters<typeof useQuery<Input, Answer>>) {
  const read = useQuery(...given);
  const isMissing = !!read.error && read.data === undefined && !read.isLoading;
  useOnReturn(() => isMissing && read.refetch());
  useEffect(() => {
    if (!isMissing) return;
    let wasOff = connectivity.isConnected() === false;
    // Each report counts that follows one without a network: the first comes at once, and says what is known.
    return connectivity.watch(() => {
      const isOn = connectivity.isConnected();
      if (wasOff && isOn) read.refetch();
      wasOff = isOn === false;
    });
  }, [isMissing]);
  return read;
}
