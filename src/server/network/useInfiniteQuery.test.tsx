import { act, renderHook } from '@testing-library/react-native';
import type { PropsWithChildren } from 'react';
import { Provider } from 'react-redux';
import { store } from '@/base/store/store';
import { startApplication } from '../../../testing/application';
import { PAGE_SIZE, useInfiniteQuery } from './useInfiniteQuery';

const wrapper = ({ children }: PropsWithChildren) => <Provider store={store as never}>{children}</Provider>;

const TOTAL = 23;
const createPage = (word: string, page: number) =>
  Array.from({ length: Math.min(PAGE_SIZE, TOTAL - page * PAGE_SIZE) }, (_, index) => ({
    id: `${word} ${page * PAGE_SIZE + index}`,
  }));

beforeAll(() => startApplication());

async function renderList(read: (word: string, page: number) => Promise<{ id: string }[]>, pages?: number) {
  const rendered = await renderHook(
    ({ word }: { word: string }) =>
      useInfiniteQuery(word, read, page => page, PAGE_SIZE, undefined, pages ? () => pages : undefined),
    { wrapper, initialProps: { word: 'eyes' } },
  );
  const list = () => rendered.result.current;
  return {
    ...rendered,
    list,
    loadNextPage: () => act(async () => list().fetchNextPage()),
    countItems: () => list().data?.items.length,
  };
}

test('a list loads all its pages, and a refetch loads all of them again', async () => {
  const read = jest.fn(async (word: string, page: number) => createPage(word, page));
  const { list, loadNextPage, countItems } = await renderList(read);
  expect(countItems()).toBe(10);
  await loadNextPage();
  await loadNextPage();
  expect(list()).toMatchObject({ hasNextPage: false, isFetchingNextPage: false });
  await loadNextPage();
  expect(read).toHaveBeenCalledTimes(3);

  await act(async () => list().refetch());
  expect(countItems()).toBe(TOTAL);
  expect(read).toHaveBeenCalledTimes(6);
});

test.each([
  ['the list continues after a page that isn’t full', 3, 9, 3],
  ['a full page can be the last one', 2, PAGE_SIZE, 2],
  ['an empty page is always the last one', 9, 0, 1],
])('if the answers contain the number of pages, %s', async (_, pages, pageLength, expectedCalls) => {
  const read = jest.fn(async (word: string, page: number) => createPage(word, page).slice(0, pageLength));
  const { list, loadNextPage } = await renderList(read, pages);
  while (list().hasNextPage) await loadNextPage();
  expect(read).toHaveBeenCalledTimes(expectedCalls);
});

test.each([undefined, 9])(
  'a list ends if a service ignores the page number, also if it says how many pages there are: %s',
  async pages => {
    const read = jest.fn(async (word: string) => createPage(word, 0));
    const { list, loadNextPage, countItems } = await renderList(read, pages);
    for (let attempt = 0; attempt < 3; attempt++) await loadNextPage();
    expect([list().hasNextPage, countItems()]).toEqual([false, PAGE_SIZE]);
    expect(read).toHaveBeenCalledTimes(2);
  },
);

test('a late page isn’t added to the next list, which starts with its first page', async () => {
  const sendLateAnswers: (() => void)[] = [];
  const { rerender, loadNextPage, countItems, list } = await renderList((word, page) =>
    page && word === 'eyes'
      ? new Promise(resolve => sendLateAnswers.push(() => resolve(createPage(word, page))))
      : Promise.resolve(createPage(word, page)),
  );
  await loadNextPage();
  expect(list().isFetchingNextPage).toBe(true);
  await rerender({ word: 'skin' });
  await act(async () => sendLateAnswers.forEach(send => send()));
  expect(countItems()).toBe(10);
  await loadNextPage();
  expect(list().data!.items.at(-1)).toEqual({ id: 'skin 19' });
});

test('a failed page doesn’t affect the others, and can be loaded again', async () => {
  let isOnline = false;
  const { loadNextPage, countItems, list } = await renderList(async (word, page) => {
    if (page && !isOnline) throw { errorCode: 500 };
    return createPage(word, page);
  });
  await loadNextPage();
  expect(countItems()).toBe(10);
  expect(list().nextPageError).toEqual({ errorCode: 500 });
  isOnline = true;
  await loadNextPage();
  expect(countItems()).toBe(20);
  expect(list().nextPageError).toBeUndefined();
});
