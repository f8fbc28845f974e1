import { NavigationContext } from '@react-navigation/native';
import { act, fireEvent, render, renderHook, screen } from '@testing-library/react-native';
import type { PropsWithChildren } from 'react';
import { AccessibilityInfo, Platform } from 'react-native';
import { navigationRef } from '@/base/navigation/ref';
import { permissions } from '@/platform/permissions';
import { SearchBar } from './SearchBar';
import { useTypeWriterEffect } from './useTypeWriterEffect';
import { useVelmoLensPermissions } from './useVelmoLensPermissions';

jest.mock('@/platform/permissions', () => ({ permissions: { camera: jest.fn(), request: jest.fn() } }));

/** In small steps: each timer starts when the drawing before it is done. */
async function pass(ms: number) {
  for (let left = ms; left > 0; left -= 50) {
    await act(async () => void jest.advanceTimersByTime(Math.min(left, 50)));
  }
}

it('types and erases word after word, and goes on at the same letter when its screen is in front again', async () => {
  const listeners: Record<string, () => void> = {};
  let isFocused = true;
  const inScreen = {
    isFocused: () => isFocused,
    addListener: (name: string, listener: () => void) => ((listeners[name] = listener), () => {}),
  };
  const turn = (event: 'focus' | 'blur') =>
    act(async () => {
      isFocused = event === 'focus';
      listeners[event]!();
    });
  const wrapper = ({ children }: PropsWithChildren) => (
    <NavigationContext value={inScreen as never}>{children}</NavigationContext>
  );
  const { result } = await renderHook(() => useTypeWriterEffect('Find ', ['doctors', 'tea']), { wrapper });
  const shown = () => result.current.animatedText;

  const seen: Record<number, string> = {};
  let now = 0;
  for (const moment of [249, 250, 750]) {
    await pass(moment - now);
    seen[(now = moment)] = shown();
  }
  expect(seen).toEqual({ 249: '', 250: 'd', 750: 'doc' });

  await pass(200);
  await turn('blur');
  await pass(10_000);
  expect(shown()).toBe('doc');
  await turn('focus');
  await pass(249);
  expect(shown()).toBe('doc');
  await pass(1);
  expect(shown()).toBe('doct');

  // The last letter of the word stands 750 ms later; from there on: held, erased, held, the next word.
  for (const [ms, text] of [
    [750, 'doctors'],
    [899, 'doctors'],
    [1, 'doctor'],
    [600, ''],
    [1049, ''],
    [1, 't'],
  ] as const) {
    await pass(ms);
    expect(shown()).toBe(text);
  }
});

it('types nothing for those who want no movement', async () => {
  jest.spyOn(AccessibilityInfo, 'isScreenReaderEnabled').mockResolvedValue(true);
  const wrapper = ({ children }: PropsWithChildren) => (
    <NavigationContext value={{ isFocused: () => true, addListener: () => () => {} } as never}>
      {children}
    </NavigationContext>
  );
  const { result } = await renderHook(() => useTypeWriterEffect('Find ', ['doctors', 'tea']), { wrapper });
  for (const ms of [0, 600, 5000]) {
    await pass(ms);
    expect(result.current).toEqual({ baseText: 'Find ', animatedText: 'doctors', showCursor: false });
  }
  jest.restoreAllMocks();
});

it.each([
  ['granted', undefined, 'ios', 'camera'],
  ['blocked', undefined, 'ios', 'settings'],
  ['denied', 'granted', 'android', 'camera'],
  ['denied', 'denied', 'android', undefined],
  ['denied', 'blocked', 'android', 'settings'],
  ['denied', 'blocked', 'ios', undefined],
] as const)('camera %s, then %s on %s: %s', async (state, answer, system, expected) => {
  jest.replaceProperty(Platform, 'OS', system);
  jest.mocked(permissions.camera).mockResolvedValue(state);
  jest.mocked(permissions.request).mockResolvedValue([answer!]);
  const navigate = jest.spyOn(navigationRef, 'navigate').mockReturnValue(undefined);
  const route = { params: { moduleType: 'Pharmacy' } };
  const { result } = await renderHook(() => useVelmoLensPermissions({ route }));
  await act(() => result.current.permissionNavigation());

  expect(navigate.mock.calls).toEqual(
    expected === 'camera' ? [['VelmoLens', { pellio_category: 'pharmacy' }]] : [],
  );
  expect(Boolean(result.current.renderBottomModal())).toBe(expected === 'settings');
  jest.restoreAllMocks();
});

it('a search bar as a button takes no typing, and its text can still be cleared', async () => {
  const [onPress, onChangeText] = [jest.fn(), jest.fn()];
  await render(<SearchBar value="tea" showButton onPress={onPress} onChangeText={onChangeText} />);
  expect(screen.queryByDisplayValue('tea', { includeHiddenElements: true })).toBeNull();
  await fireEvent.press(screen.getByRole('button', { name: 'tea' }));
  await fireEvent.press(screen.getByRole('button', { name: 'Clear the search' }));
  expect(onPress).toHaveBeenCalledTimes(1);
  expect(onChangeText.mock.calls).toEqual([['']]);
});

it('says how much fits what somebody types; that nothing does stands in the list', async () => {
  const { rerender } = await render(<SearchBar value="tea" found={3} />);
  expect(screen.getByText('3 results')).toBeTruthy();
  await rerender(<SearchBar value="teas" found={0} />);
  expect(screen.queryByText(/result/)).toBeNull();
});
