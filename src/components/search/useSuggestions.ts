import { useEffect, useState } from 'react';
import { errorToast } from '@/server/network/toasts';
import { useQuery } from '@/server/network/useQuery';

/** What was found, and for which text. */
interface Found<Rows> {
  text: string;
  rows: Rows;
}

/**
 * Reads what fits a text while it is typed; nothing for null. What fitted its beginning stays until the answer comes, so
 * that the list doesn't flicker with each letter. Nothing else is ever shown for it.
 */
export function useSuggestions<Rows>(text: string | null, read: (text: string) => Promise<Rows>) {
  const { data, error, refetch } = useQuery(text, async (asked): Promise<Found<Rows>> => ({
    text: asked,
    rows: await read(asked),
  }));
  const [last, setLast] = useState<Found<Rows>>();
  if (data && data !== last) setLast(data);
  const isContinued = !!last && !!text?.startsWith(last.text);
  const found = data ?? (isContinued ? last : undefined);
  // Where there are no rows, the screen itself says what has failed.
  useEffect(() => {
    if (error && found) errorToast(error);
  }, [error]);
  return { found, error, refetch };
}
