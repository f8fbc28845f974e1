import { act, fireEvent, render, screen, userEvent } from '@testing-library/react-native';
import { useState, type ReactElement } from 'react';
import { Text } from 'react-native';
import { ThemeProvider } from '@/base/theme/orbisk';
import { green, neutral } from '@/base/theme/ramps';
import CommonButton from './CommonButton';
import { NormalButton } from './NormalButton';
import { Press } from './Press';
import { ThemedSubmitButton } from './ThemedSubmitButton';
import { ThemedTransparentButton } from './ThemedTransparentButton';
import { TransparentButton } from './TransparentButton';
import { withPreventDoubleClick } from './withPreventDoubleClick';

const onPress = jest.fn();
beforeEach(() => onPress.mockClear());

const button = () => screen.getByRole('button', { name: 'Place order' });
const touch = { nativeEvent: { pageX: 0, pageY: 0, touches: [], changedTouches: [] }, persist() {} };

it('says what it belongs to behind its own name, or behind the words on it', async () => {
  await render(
    <>
      <ThemedSubmitButton title="Remove" about="Magnesium" />
      <Press accessibilityLabel="One more" about="Zinc" />
    </>,
  );
  for (const name of ['Remove, Magnesium', 'One more, Zinc'])
    expect(screen.getByRole('button', { name })).toBeOnTheScreen();
});

it.each<[string, (disabled: boolean) => ReactElement]>([
  ['ThemedSubmitButton', disabled => <ThemedSubmitButton {...{ onPress, disabled }} title="Place order" />],
  [
    'ThemedTransparentButton',
    disabled => <ThemedTransparentButton {...{ onPress, disabled }} title="Place order" />,
  ],
  ['TransparentButton', isDisabled => <TransparentButton {...{ onPress, isDisabled }} text="Place order" />],
  ['NormalButton', isDisabled => <NormalButton {...{ onPress, isDisabled }} title="Place order" />],
])('%s acts when the finger is lifted, but not after a scroll that began on it', async (_, draw) => {
  const { rerender } = await render(draw(false));

  await fireEvent(button(), 'responderGrant', touch);
  await act(async () => void jest.advanceTimersByTime(500));
  await fireEvent(button(), 'responderTerminate', touch);
  expect(onPress).not.toHaveBeenCalled();

  const user = userEvent.setup();
  await user.press(button());
  // Without arguments: a handler with an optional one must not get the touch.
  expect(onPress.mock.calls).toEqual([[]]);

  await rerender(draw(true));
  await user.press(button());
  expect(onPress).toHaveBeenCalledTimes(1);
});

it.each([
  [undefined, green._700],
  ['secondary_L', neutral.white],
] as const)(
  'a submit button of the type %s has its colours from the theme',
  async (type, backgroundColor) => {
    await render(
      <ThemeProvider country="AE">
        <ThemedSubmitButton type={type} title="Place order" />
      </ThemeProvider>,
    );
    expect(button()).toHaveStyle({ backgroundColor });
  },
);

it('a submit button follows its type while held, and `disabled` at once', async () => {
  const type = { default: { backgroundColor: 'white' }, disabled: { backgroundColor: 'grey' } };
  const draw = (disabled: boolean) => <ThemedSubmitButton {...{ type, disabled }} title="Place order" />;
  const { rerender } = await render(draw(false));
  await fireEvent(button(), 'responderGrant', touch);
  await act(async () => void jest.advanceTimersByTime(500));
  expect(button()).toHaveStyle({ backgroundColor: 'white' });
  await rerender(draw(true));
  expect(button()).toHaveStyle({ backgroundColor: 'grey' });
  await rerender(draw(false));
  expect(button()).toHaveStyle({ backgroundColor: 'white' });
});

it('a second press too soon after one that counted does nothing', async () => {
  const SinglePress = withPreventDoubleClick(Press);
  await render(<SinglePress onPress={onPress} accessibilityLabel="Place order" />);
  for (const pause of [0, 200, 200, 400]) {
    await act(async () => void jest.advanceTimersByTime(pause));
    await fireEvent.press(button());
  }
  // At 0 and at 800 ms: presses that don't count don't put off the next one that does.
  expect(onPress).toHaveBeenCalledTimes(2);
});

test('the second half of a double click presses nothing that has opened or come to light since the first', async () => {
  function Steps() {
    const [isOpen, setIsOpen] = useState(false);
    return (
      <>
        <Press onPress={onPress} accessibilityLabel="Book again" />
        <Press onPress={() => setIsOpen(true)} accessibilityLabel="Continue" />
        {isOpen && <Press onPress={onPress} accessibilityLabel="Sign in" />}
        <Press onPress={isOpen ? onPress : () => setIsOpen(true)}>
          <Text>{isOpen ? 'Go to home' : 'Send'}</Text>
        </Press>
      </>
    );
  }
  await render(<Steps />);
  const click = (name: string, detail: number) =>
    fireEvent.press(screen.getByRole('button', { name }), { nativeEvent: { detail } });
  for (const beneath of ['Sign in', 'Book again']) {
    await click('Continue', 1);
    await click(beneath, 2);
  }
  expect(onPress).not.toHaveBeenCalled();
  await screen.unmount();
  await render(<Steps />);
  await click('Send', 1);
  await click('Go to home', 2);
  expect(onPress).not.toHaveBeenCalled();
  await click('Sign in', 1);
  await click('Sign in', 2);
  expect(onPress).toHaveBeenCalledTimes(2);
});

it('a common button is marked by its title, unless the caller marks it, and hands back null', async () => {
  await render(<CommonButton titleText="Place order" onPressSubmit={onPress} />);
  expect(screen.getByTestId('Placeorder')).toBe(button());
  await userEvent.press(button());
  expect(onPress.mock.calls).toEqual([[null]]);
  await render(<CommonButton titleText="Place order" testID="own" onPressSubmit={onPress} />);
  expect(screen.getByTestId('own')).toBeOnTheScreen();
});
