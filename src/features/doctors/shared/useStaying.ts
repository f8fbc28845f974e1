import { useState } from 'react';

/**
 * What was read last about the same thing, until newer data comes. Where somebody is can become known while they choose:
 * what they have chosen must not go with the old distances.
 */
export function useStaying<Data>(data: Data | undefined, about: string) {
  const [last, setLast] = useState<{ about: string; data: Data }>();
  if (data && data !== last?.data) setLast({ about, data });
  return data ?? (last?.about === about ? last.data : undefined);
}
