import { useState } from 'react';

/**
 * Keeps the last data about the same thing while it is read again. When the person's place becomes known, the distances
 * are read anew, and what they have chosen on the screen mustn't get lost meanwhile.
 */
export function useStaying<Data>(data: Data | undefined, about: string) {
  const [last, setLast] = useState<{ about: string; data: Data }>();
  if (data && data !== last?.data) setLast({ about, data });
  return data ?? (last?.about === about ? last.data : undefined);
}
