import { useEffect, useRef, useState } from 'react';
import type { ApiError } from './send';
import { useQuery } from './useQuery';

/** The usual number of items in a page. */
export const PAGE_SIZE = 10;

interface NextPages<Answer> {
  /** The answers that these pages continue. */
  firstAnswers?: Answer[];
  answers: Answer[];
  isLoading?: boolean;
  error?: ApiError;
}

/**
 * Loads a long list page by page. A refetch loads all pages that the user has already seen, and shows them together, so
 * that the list doesn't jump. A page that isn't full is the last one, unless `countPages` returns the number of pages. A
 * page without new items is always the last one.
 */
export function useInfiniteQuery<Input, Answer, Item extends { id: string }>(
  input: Input,
  read: (input: Input, page: number) => Promise<Answer>,
  itemsOf: (answer: Answer) => Item[],
  pageSize = PAGE_SIZE,
  cacheName?: string,
  countPages?: (answer: Answer) => number | undefined,
) {
  const key = JSON.stringify(input);
  const loadedPages = useRef({ key, pages: 1 });
  const readLoadedPages = (query: Input, last?: Answer[]) => {
    const pages = Math.max(
      loadedPages.current.key === key ? loadedPages.current.pages : 1,
      last?.length ?? 1,
    );
    loadedPages.current = { key, pages };
    return Promise.all(Array.from({ length: pages }, (_, page) => read(query, page)));
  };
  const firstQuery = useQuery(input, readLoadedPages, cacheName);

  const [nextPages, setNextPages] = useState<NextPages<Answer>>({ answers: [] });
  const currentNextPages = nextPages.firstAnswers === firstQuery.data ? nextPages : { answers: [] };
  const visibleAnswers = useRef(firstQuery.data);
  useEffect(() => {
    visibleAnswers.current = firstQuery.data;
  }, [firstQuery.data]);

  const answers = [...(firstQuery.data ?? []), ...currentNextPages.answers];
  const lastAnswer = answers.at(-1);
  const lastItems = lastAnswer ? itemsOf(lastAnswer) : [];
  const earlierIds = new Set(
    answers
      .slice(0, -1)
      .flatMap(itemsOf)
      .map(({ id }) => id),
  );
  const pageCount = lastAnswer && countPages?.(lastAnswer);
  const hasNextPage =
    // A service that ignores the page number always sends the same items.
    lastItems.some(({ id }) => !earlierIds.has(id)) &&
    (pageCount === undefined ? lastItems.length >= pageSize : answers.length < pageCount);

  async function readNextPage() {
    const firstAnswers = firstQuery.data;
    if (!hasNextPage || currentNextPages.isLoading) return;
    const update = (change: Partial<NextPages<Answer>>) =>
      visibleAnswers.current === firstAnswers &&
      setNextPages({ firstAnswers, answers: currentNextPages.answers, ...change });
    update({ isLoading: true });
    try {
      const answer = await read(input, answers.length);
      if (loadedPages.current.key === key) loadedPages.current.pages = answers.length + 1;
      update({ answers: [...currentNextPages.answers, answer] });
    } catch (error) {
      update({ error: error as ApiError });
    }
  }

  // If items move while the user scrolls, the same item can arrive twice.
  const items = new Map(answers.flatMap(itemsOf).map(item => [item.id, item]));
  return {
    ...firstQuery,
    data: firstQuery.data && { items: [...items.values()], answer: firstQuery.data[0]! },
    hasNextPage,
    isFetchingNextPage: !!currentNextPages.isLoading,
    /** The error of the next page. */
    nextPageError: currentNextPages.error,
    fetchNextPage: () => void readNextPage(),
  };
}

export type InfiniteQuery<Answer, Item> = {
  data?: { items: Item[]; answer: Answer };
  error?: ApiError;
  isFetching: boolean;
  refetch: () => void;
  hasNextPage: boolean;
  isFetchingNextPage: boolean;
  nextPageError?: ApiError;
  fetchNextPage: () => void;
};
