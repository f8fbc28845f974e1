import { useEffect, useState } from 'react';
import { errorToast } from '@/server/network/toasts';
import { useQuery } from '@/server/network/useQuery';

/** The suggestions, and the text for which they were loaded. */
interface Suggestions<Rows> {
  text: string;
  rows: Rows;
}

/**
 * Loads suggestions for a text while the user types; none for null. Until they arrive, the suggestions for the beginning
 * of the text stay visible, so that the list doesn't flicker with each letter. Others are never shown for it.
 */
export function useSuggestions<Rows>(text: string | null, fetchRows: (text: string) => Promise<Rows>) {
  const { data, error, refetch } = useQuery(text, async (requestedText): Promise<Suggestions<Rows>> => ({
    text: requestedText,
    rows: await fetchRows(requestedText),
  }));
  const [latest, setLatest] = useState<Suggestions<Rows>>();
  if (data && data !== latest) setLatest(data);
  const isExtended = !!latest && !!text?.startsWith(latest.text);
  const suggestions = data ?? (isExtended ? latest : undefined);
  // Without any suggestions the screen itself shows the error.
  useEffect(() => {
    if (error && suggestions) errorToast(error);
  }, [error]);
  return { suggestions, error, refetch };
}
