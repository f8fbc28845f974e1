import { useState } from 'react';

/**
 * Keeps the last data with the same key while it is read again. When the user's location becomes known, the distances
 * are read again, and the user's choices on the screen mustn't get lost meanwhile.
 */
export function useLastData<Data>(data: Data | undefined, key: string) {
  const [last, setLast] = useState<{ key: string; data: Data }>();
  if (data && data !== last?.data) setLast({ key, data });
  return data ?? (last?.key === key ? last.data : undefined);
}
