import { useState } from 'react';
import { RefreshControl } from 'react-native';

interface Read {
  isLoading: boolean;
  readAgain: () => void;
}

/** For a `refreshControl`: pulling the page down reads it anew. What is read by itself, as after a return, moves nothing. */
export function usePull({ isLoading, readAgain }: Read) {
  const [isPulled, setIsPulled] = useState(false);
  if (isPulled && !isLoading) setIsPulled(false);
  const refresh = () => {
    setIsPulled(true);
    readAgain();
  };
  return <RefreshControl refreshing={isPulled} onRefresh={refresh} />;
}
