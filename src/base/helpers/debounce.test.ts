import { act, renderHook } from '@testing-library/react-native';
import { debounceClass, useCallbackState, useDebounce } from './debounce';

test('several quick calls run the function once, after the last call and with its arguments', () => {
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

test('a component’s callback runs when the watched values stay the same, and never after unmounting', async () => {
  const search = jest.fn();
  const { rerender, unmount } = await renderHook(
    ({ text }: { text: string }) => useDebounce(() => search(text), 500, [text]),
    { initialProps: { text: 'd' } },
  );
  jest.advanceTimersByTime(300);
  await rerender({ text: 'du' });
  jest.advanceTimersByTime(300);
  // Rendering again with the same text doesn't restart the timer.
  await rerender({ text: 'du' });
  jest.advanceTimersByTime(200);
  expect(search.mock.calls).toEqual([['du']]);

  await rerender({ text: 'dub' });
  await unmount();
  jest.advanceTimersByTime(1000);
  expect(search).toHaveBeenCalledTimes(1);
});

test('callbacks run in order, after the last of several new values is rendered', async () => {
  const calls: string[] = [];
  const { result } = await renderHook(() => useCallbackState('home'));
  const set = (value: string, name: string) =>
    result.current[1](value, renderedValue => calls.push(`${name} ${renderedValue}`));

  await act(async () => {
    set('cart', 'first');
    set('search', 'second');
  });
  expect(result.current[0]).toBe('search');
  expect(calls).toEqual(['first search', 'second search']);

  await act(async () => set('search', 'third'));
  expect(calls).toHaveLength(2);
  await act(async () => set('home', 'fourth'));
  expect(calls.slice(2)).toEqual(['third home', 'fourth home']);
});
