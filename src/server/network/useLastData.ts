import { useState } from 'react';

/**
 * Returns the last data with the same key while newer data is read, for example for another position. The page doesn't
 * jump then, and the user's choices on it aren't lost.
 */
export function useLastData<Data>(data: Data | undefined, key: string) {
  const [last, setLast] = useState<{ key: string; data: Data }>();
  if (data && data !== last?.data) setLast({ key, data });
  return data ?? (last?.key === key ? last.data : undefined);
}
