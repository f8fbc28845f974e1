import { renderHook } from '@testing-library/react-native';
import { useDebounce } from './debounce';

test('a component’s callback waits for the watched values to settle, and never runs after it has gone', async () => {
  const search = jest.fn();
  const { rerender, unmount } = await renderHook(
    ({ text }: { text: string }) => useDebounce(() => search(text), 500, [text]),
    { initialProps: { text: 'd' } },
  );
  jest.advanceTimersByTime(300);
  await rerender({ text: 'du' });
  jest.advanceTimersByTime(300);
  // Drawn again with the same text: the time goes on.
  await rerender({ text: 'du' });
  jest.advanceTimersByTime(200);
  expect(search.mock.calls).toEqual([['du']]);

  await rerender({ text: 'dub' });
  await unmount();
  jest.advanceTimersByTime(1000);
  expect(search).toHaveBeenCalledTimes(1);
});
