import { act, fireEvent, render, screen, userEvent } from '@testing-library/react-native';
import { useState, type ReactElement } from 'react';
import { Text } from 'react-native';
import { green, neutral } from '@/base/theme/colors';
import { ThemeProvider } from '@/base/theme/orbisk';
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

it('screen readers say the item after the label or the text of its button', async () => {
  await render(
    <>
      <ThemedSubmitButton title="Remove" itemName="Magnesium" />
      <Press accessibilityLabel="One more" itemName="Zinc" />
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
])(
  '%s calls onPress when the finger is lifted, but not after a scroll that began on the button',
  async (_, getButton) => {
    const { rerender } = await render(getButton(false));

    await fireEvent(button(), 'responderGrant', touch);
    await act(async () => void jest.advanceTimersByTime(500));
    await fireEvent(button(), 'responderTerminate', touch);
    expect(onPress).not.toHaveBeenCalled();

    const user = userEvent.setup();
    await user.press(button());
    // Without arguments: a handler with an optional argument must not get the touch event.
    expect(onPress.mock.calls).toEqual([[]]);

    await rerender(getButton(true));
    await user.press(button());
    expect(onPress).toHaveBeenCalledTimes(1);
  },
);

it.each([
  [undefined, green._700],
  ['secondary_L', neutral.white],
] as const)(
  'a submit button of the type %s takes its colours from the theme',
  async (type, backgroundColor) => {
    await render(
      <ThemeProvider country="AE">
        <ThemedSubmitButton type={type} title="Place order" />
      </ThemeProvider>,
    );
    expect(button()).toHaveStyle({ backgroundColor });
  },
);

it('a submit button keeps the style of its type while pressed, and changes immediately when disabled', async () => {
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

it('a second press too soon after the first one is ignored', async () => {
  const SinglePress = withPreventDoubleClick(Press);
  await render(<SinglePress onPress={onPress} accessibilityLabel="Place order" />);
  for (const pause of [0, 200, 200, 400]) {
    await act(async () => void jest.advanceTimersByTime(pause));
    await fireEvent.press(button());
  }
  // The presses at 0 and at 800 ms count. Ignored presses don't delay the next one that counts.
  expect(onPress).toHaveBeenCalledTimes(2);
});

describe('an unintended second press', () => {
  const onSecondPress = jest.fn();
  let begin = 0;
  beforeEach(() => {
    onSecondPress.mockClear();
    begin += 60_000;
  });

  /** Touches the last control of that name for a moment. */
  async function tap(name: string, ms: number, pageX = 100) {
    const nativeEvent = { ...touch.nativeEvent, pageX, pageY: 300, timestamp: begin + ms };
    const control = screen.getAllByRole('button', { name }).at(-1)!;
    for (const part of ['responderGrant', 'responderRelease'])
      await fireEvent(control, part, { nativeEvent, currentTarget: { measure() {} }, persist() {} });
    await act(async () => void jest.advanceTimersByTime(200));
  }

  function Steps() {
    const [isOpen, setIsOpen] = useState(false);
    return (
      <>
        <Press onPress={onSecondPress} accessibilityLabel="Book again" />
        {isOpen && <Press onPress={onSecondPress} accessibilityLabel="Sign in" />}
        <Press onPress={isOpen ? onSecondPress : () => setIsOpen(true)}>
          <Text>{isOpen ? 'Go to home' : 'Send'}</Text>
        </Press>
        <Press onPress={onSecondPress} accessibilityLabel="Back" />
        {isOpen && <Press onPress={onSecondPress} accessibilityLabel="Back" />}
      </>
    );
  }

  it.each(['Sign in', 'Book again', 'Go to home'])(
    'is ignored on "%s", which is now at the position of the first press',
    async name => {
      await render(<Steps />);
      await tap('Send', 0);
      await tap(name, 500);
      expect(onSecondPress).not.toHaveBeenCalled();
      // An ignored press doesn't delay the next one.
      await tap(name, 800);
      expect(onSecondPress).toHaveBeenCalledTimes(1);
    },
  );

  it('counts on the same button, further away, without a position, and on the next "Back"', async () => {
    await render(<Steps />);
    await tap('Book again', 0);
    await tap('Book again', 100);
    await tap('Back', 200, 124);
    expect(onSecondPress).toHaveBeenCalledTimes(3);
    await tap('Send', 1000);
    await fireEvent.press(screen.getByRole('button', { name: 'Sign in' }));
    expect(onSecondPress).toHaveBeenCalledTimes(4);
    await tap('Back', 1800);
    await screen.rerender(<Steps key="next" />);
    await tap('Back', 2000);
    expect(onSecondPress).toHaveBeenCalledTimes(5);
    await tap('Back', 2100);
    expect(onSecondPress).toHaveBeenCalledTimes(6);
  });
});

it('a common button makes its automation id from the title, unless the caller sets one, and passes null', async () => {
  await render(<CommonButton titleText="Place order" onPressSubmit={onPress} />);
  expect(screen.getByTestId('Placeorder')).toBe(button());
  await userEvent.press(button());
  expect(onPress.mock.calls).toEqual([[null]]);
  await render(<CommonButton titleText="Place order" testID="own" onPressSubmit={onPress} />);
  expect(screen.getByTestId('own')).toBeOnTheScreen();
});
