import { act, renderHook } from '@testing-library/react-native';
import type { PropsWithChildren } from 'react';
import { Provider } from 'react-redux';
import { startApplication } from '../../../testing/application';
import { store } from '@/base/store/handle';
import { PAGE_SIZE, useInfiniteQuery } from './useInfiniteQuery';

const wrapper = ({ children }: PropsWithChildren) => <Provider store={store as never}>{children}</Provider>;

const TOTAL = 23;
const pageOf = (word: string, page: number) =>
  Array.from({ length: Math.min(PAGE_SIZE, TOTAL - page * PAGE_SIZE) }, (_, at) => ({
    id: `${word} ${page * PAGE_SIZE + at}`,
  }));

beforeAll(() => startApplication());

async function open(read: (word: string, page: number) => Promise<{ id: string }[]>, pages?: number) {
  const drawn = await renderHook(
    ({ word }: { word: string }) =>
      useInfiniteQuery(word, read, page => page, PAGE_SIZE, undefined, pages ? () => pages : undefined),
    { wrapper, initialProps: { word: 'eyes' } },
  );
  const list = () => drawn.result.current;
  return {
    ...drawn,
    list,
    more: () => act(async () => list().fetchNextPage()),
    count: () => list().data?.items.length,
  };
}

test('a list grows to its end, and is read again as long as it is', async () => {
  const read = jest.fn(async (word: string, page: number) => pageOf(word, page));
  const { list, more, count } = await open(read);
  expect(count()).toBe(10);
  await more();
  await more();
  expect(list()).toMatchObject({ hasNextPage: false, isFetchingNextPage: false });
  await more();
  expect(read).toHaveBeenCalledTimes(3);

  await act(async () => list().refetch());
  expect(count()).toBe(TOTAL);
  expect(read).toHaveBeenCalledTimes(6);
});

test.each([
  ['a page that isn’t full is followed by others', 3, 9, 3],
  ['a full one can be the last', 2, PAGE_SIZE, 2],
  ['an empty one is the last in any case', 9, 0, 1],
])('where the answers say how many pages there are, %s', async (_, pages, inPage, wanted) => {
  const read = jest.fn(async (word: string, page: number) => pageOf(word, page).slice(0, inPage));
  const { list, more } = await open(read, pages);
  while (list().hasNextPage) await more();
  expect(read).toHaveBeenCalledTimes(wanted);
});

test('a page that comes too late stays out of the next list, which begins at its start', async () => {
  const late: (() => void)[] = [];
  const { rerender, more, count, list } = await open((word, page) =>
    page && word === 'eyes'
      ? new Promise(resolve => late.push(() => resolve(pageOf(word, page))))
      : Promise.resolve(pageOf(word, page)),
  );
  await more();
  expect(list().isFetchingNextPage).toBe(true);
  await rerender({ word: 'skin' });
  await act(async () => late.forEach(come => come()));
  expect(count()).toBe(10);
  await more();
  expect(list().data!.items.at(-1)).toEqual({ id: 'skin 19' });
});

test('a page that doesn’t come costs none of the others, and can be asked for again', async () => {
  let isOnline = false;
  const { more, count, list } = await open(async (word, page) => {
    if (page && !isOnline) throw { errorCode: 500 };
    return pageOf(word, page);
  });
  await more();
  expect(count()).toBe(10);
  expect(list().nextPageError).toEqual({ errorCode: 500 });
  isOnline = true;
  await more();
  expect(count()).toBe(20);
  expect(list().nextPageError).toBeUndefined();
});
