import { act, renderHook } from '@testing-library/react-native';
import { useCallbackState } from './callbackState';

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
