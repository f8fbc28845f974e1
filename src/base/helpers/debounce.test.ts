import { act, renderHook } from '@testing-library/react-native';
import { debounceClass, useCallbackState, useDebounce } from './debounce';

test('calls that follow each other run once, after the last and with its arguments', () => {
  const search = jest.fn();
  const debounced = debounceClass(search, 500);
  debounced('du');
  jest.advanceTimersByTime(200);
  debounced('dub');
  jest.advanceTimersByTime(499);
  expect(search).not.toHaveBeenCalled();
  jest.advanceTimersByTime(1);
  expect(search.mock.calls).toEqual([['dub']]);
});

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

test('functions run in order once the last of several new values is drawn', async () => {
  const ran: string[] = [];
  const { result } = await renderHook(() => useCallbackState('home'));
  const set = (value: string, name: string) =>
    result.current[1](value, drawn => ran.push(`${name} ${drawn}`));

  await act(async () => {
    set('cart', 'first');
    set('search', 'second');
  });
  expect(result.current[0]).toBe('search');
  expect(ran).toEqual(['first search', 'second search']);

  await act(async () => set('search', 'third'));
  expect(ran).toHaveLength(2);
  await act(async () => set('home', 'fourth'));
  expect(ran.slice(2)).toEqual(['third home', 'fourth home']);
});
