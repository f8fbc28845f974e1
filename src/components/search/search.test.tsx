/*
 * Checks the moving search hint, the camera permission flow behind the barcode button, and the
 * search bar, without a real device. The hooks run inside a fake navigation context or with
 * replaced permission calls, and the tests look only at what comes back: texts, navigation calls
 * and visible elements. The timing tests need fake timers and move the clock by hand, so each
 * expected text belongs to an exact millisecond. Tests that replace platform functions restore
 * them at their end, so that the next test starts from the originals.
 */
import { NavigationContext } from '@react-navigation/native';
import { act, fireEvent, render, renderHook, screen } from '@testing-library/react-native';
import type { PropsWithChildren } from 'react';
import { AccessibilityInfo, Platform } from 'react-native';
import { navigationRef } from '@/base/navigation/ref';
import { permissions } from '@/platform/permissions';
import { SearchBar } from './SearchBar';
import { useTypeWriterEffect } from './useTypeWriterEffect';
import { useVelmoLensPermissions } from './useVelmoLensPermissions';

// Jest moves this call above the imports, so the hook already receives these mocks when it is
// loaded. They have no answers yet; each permission case sets its own.
jest.mock('@/platform/permissions', () => ({ permissions: { camera: jest.fn(), request: jest.fn() } }));

/** Advances the clock in small steps, because each timer starts only after the previous render. */
async function advanceClock(ms: number) {
  // The timers in the hook last 100, 250 or 800 ms, all multiples of 50, so none falls due inside
  // a full step. In one big step, the next timer would start only at its end and the hint would
  // lag behind. For 249 ms the steps are four of 50 and one of 49; for 0 there are none.
  for (let remainingMs = ms; remainingMs > 0; remainingMs -= 50) {
    await act(async () => void jest.advanceTimersByTime(Math.min(remainingMs, 50)));
  }
}

it('the hint types and erases one word after another, and continues at the same letter when its screen is focused again', async () => {
  const listeners: Record<string, () => void> = {};
  let isFocused = true;
  const navigation = {
    isFocused: () => isFocused,
    // Keeps one listener per event name, so that the test can fire "focus" and "blur" itself. The
    // returned function stands for the unsubscribe call and does nothing.
    addListener: (name: string, listener: () => void) => ((listeners[name] = listener), () => {}),
  };
  const changeFocus = (event: 'focus' | 'blur') =>
    act(async () => {
      // The flag changes before the listener runs, because a listener may ask `isFocused()` for
      // the new state.
      isFocused = event === 'focus';
      listeners[event]!();
    });
  const wrapper = ({ children }: PropsWithChildren) => (
    <NavigationContext value={navigation as never}>{children}</NavigationContext>
  );
  const { result } = await renderHook(() => useTypeWriterEffect('Find ', ['doctors', 'tea']), { wrapper });
  const getText = () => result.current.animatedText;

  const textsByTime: Record<number, string> = {};
  let now = 0;
  // The first letter needs 250 ms, so 249 still gives an empty text, and 750 gives three letters.
  for (const time of [249, 250, 750]) {
    await advanceClock(time - now);
    textsByTime[(now = time)] = getText();
  }
  expect(textsByTime).toEqual({ 249: '', 250: 'd', 750: 'doc' });

  // 200 of the 250 ms for the next letter pass before the blur clears the timer. That part is not
  // credited: after the focus the letter needs the full 250 ms again.
  await advanceClock(200);
  await changeFocus('blur');
  await advanceClock(10_000);
  expect(getText()).toBe('doc');
  await changeFocus('focus');
  await advanceClock(249);
  expect(getText()).toBe('doc');
  await advanceClock(1);
  expect(getText()).toBe('doct');

  // After 750 ms the word is complete. Then it stays, is erased, and after a pause the next word begins.
  for (const [ms, text] of [
    [750, 'doctors'],
    [899, 'doctors'],
    [1, 'doctor'],
    [600, ''],
    [1049, ''],
    [1, 't'],
  ] as const) {
    // Each time counts from the row before. 899 and 1 are the 800 ms rest plus 100 ms for the
    // first erased letter; 600 erases the other six; 1049 and 1 are the 800 ms pause plus 250 ms
    // for "t".
    await advanceClock(ms);
    expect(getText()).toBe(text);
  }
});

it('the hint doesn’t move for users who prefer reduced motion', async () => {
  // Reduced motion is brought about here through the screen reader query, not through a motion
  // setting.
  jest.spyOn(AccessibilityInfo, 'isScreenReaderEnabled').mockResolvedValue(true);
  const wrapper = ({ children }: PropsWithChildren) => (
    <NavigationContext value={{ isFocused: () => true, addListener: () => () => {} } as never}>
      {children}
    </NavigationContext>
  );
  const { result } = await renderHook(() => useTypeWriterEffect('Find ', ['doctors', 'tea']), { wrapper });
  // The 0 checks the state right after the first render, before any timer could run.
  for (const ms of [0, 600, 5000]) {
    await advanceClock(ms);
    expect(result.current).toEqual({ baseText: 'Find ', animatedText: 'doctors', showCursor: false });
  }
  jest.restoreAllMocks();
});

// Columns: the state at the start, the answer to the request, the system, and what opens. The
// answer is undefined where the hook returns before it asks. The last two rows differ only in the
// system, which decides whether "blocked" shows the sheet.
it.each([
  ['granted', undefined, 'ios', 'camera'],
  ['blocked', undefined, 'ios', 'settings'],
  ['denied', 'granted', 'android', 'camera'],
  ['denied', 'denied', 'android', undefined],
  ['denied', 'blocked', 'android', 'settings'],
  ['denied', 'blocked', 'ios', undefined],
] as const)(
  'the camera permission is %s, then %s on %s: the barcode button opens %s',
  async (state, answer, system, expected) => {
    jest.replaceProperty(Platform, 'OS', system);
    jest.mocked(permissions.camera).mockResolvedValue(state);
    jest.mocked(permissions.request).mockResolvedValue([answer!]);
    const navigate = jest.spyOn(navigationRef, 'navigate').mockReturnValue(undefined);
    // Without `pellio_category` the module type is used in lower case, hence "pharmacy" in the
    // expected call.
    const route = { params: { moduleType: 'Pharmacy' } };
    const { result } = await renderHook(() => useVelmoLensPermissions({ route }));
    await act(() => result.current.permissionNavigation());

    expect(navigate.mock.calls).toEqual(
      expected === 'camera' ? [['VelmoLens', { pellio_category: 'pharmacy' }]] : [],
    );
    // The function returns `false` or an element, so the result is turned into a boolean first.
    expect(Boolean(result.current.renderBottomModal())).toBe(expected === 'settings');
    jest.restoreAllMocks();
  },
);

it('a search bar that is a button has no text input, but its text can be cleared', async () => {
  const [onPress, onChangeText] = [jest.fn(), jest.fn()];
  await render(<SearchBar value="tea" showButton onPress={onPress} onChangeText={onChangeText} />);
  // Hidden elements are included, so an input that is merely hidden from screen readers would fail
  // the test too.
  expect(screen.queryByDisplayValue('tea', { includeHiddenElements: true })).toBeNull();
  await fireEvent.press(screen.getByRole('button', { name: 'tea' }));
  await fireEvent.press(screen.getByRole('button', { name: 'Clear the search' }));
  // Still one call after both presses: clearing the text must not also press the bar around it.
  expect(onPress).toHaveBeenCalledTimes(1);
  expect(onChangeText.mock.calls).toEqual([['']]);
});

it('a search field announces the number of results; if there are none, the list says so', async () => {
  const { rerender } = await render(<SearchBar value="tea" resultCount={3} />);
  expect(screen.getByText('3 results')).toBeTruthy();
  await rerender(<SearchBar value="teas" resultCount={0} />);
  // The pattern matches any text that contains "result", so "0 results" would be found as well.
  expect(screen.queryByText(/result/)).toBeNull();
});
