import { useEffect, useRef, useState } from 'react';
import type { ApiError } from './send';
import { useQuery } from './useQuery';

/** How much is in a page, where nothing else is said. */
export const PAGE_SIZE = 10;

interface Further<Answer> {
  /** The answers that these continue. */
  after?: Answer[];
  answers: Answer[];
  isLoading?: boolean;
  error?: ApiError;
}

/**
 * Reads a long list a page at a time. Reading it again brings as many pages as there are, all at once, so that nothing
 * moves under the finger. A page that isn't full is the last one, unless the answers say how many there are.
 */
export function useInfiniteQuery<Input, Answer, Item extends { id: string }>(
  input: Input,
  read: (input: Input, page: number) => Promise<Answer>,
  itemsOf: (answer: Answer) => Item[],
  pageSize = PAGE_SIZE,
  keptAs?: string,
  countPages?: (answer: Answer) => number | undefined,
) {
  const about = JSON.stringify(input);
  const reached = useRef({ about, pages: 1 });
  const readReached = (wanted: Input, last?: Answer[]) => {
    const pages = Math.max(reached.current.about === about ? reached.current.pages : 1, last?.length ?? 1);
    reached.current = { about, pages };
    return Promise.all(Array.from({ length: pages }, (_, page) => read(wanted, page)));
  };
  const first = useQuery(input, readReached, keptAs);

  const [further, setFurther] = useState<Further<Answer>>({ answers: [] });
  const more = further.after === first.data ? further : { answers: [] };
  const shown = useRef(first.data);
  useEffect(() => {
    shown.current = first.data;
  }, [first.data]);

  const answers = [...(first.data ?? []), ...more.answers];
  const last = answers.at(-1);
  const inLast = last ? itemsOf(last).length : 0;
  const count = last && countPages?.(last);
  const hasNextPage = count === undefined ? inLast >= pageSize : inLast > 0 && answers.length < count;

  async function readMore() {
    const after = first.data;
    if (!hasNextPage || more.isLoading) return;
    const follow = (next: Partial<Further<Answer>>) =>
      shown.current === after && setFurther({ after, answers: more.answers, ...next });
    follow({ isLoading: true });
    try {
      const answer = await read(input, answers.length);
      if (reached.current.about === about) reached.current.pages = answers.length + 1;
      follow({ answers: [...more.answers, answer] });
    } catch (error) {
      follow({ error: error as ApiError });
    }
  }

  // What moves up while somebody reads comes twice.
  const items = new Map(answers.flatMap(itemsOf).map(item => [item.id, item]));
  return {
    ...first,
    data: first.data && { items: [...items.values()], answer: first.data[0]! },
    hasNextPage,
    isFetchingNextPage: !!more.isLoading,
    /** Why the next page didn't come. */
    nextPageError: more.error,
    fetchNextPage: () => void readMore(),
  };
}

export type Pages<Answer, Item> = {
  data?: { items: Item[]; answer: Answer };
  error?: ApiError;
  isLoading: boolean;
  refetch: () => void;
  hasNextPage: boolean;
  isFetchingNextPage: boolean;
  nextPageError?: ApiError;
  fetchNextPage: () => void;
};
