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

describe('the second press of a trembling finger', () => {
  const opened = jest.fn();
  let begin = 0;
  beforeEach(() => {
    opened.mockClear();
    begin += 60_000;
  });

  /** A finger that is down for a moment, on the last control of that name. */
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
        <Press onPress={opened} accessibilityLabel="Book again" />
        {isOpen && <Press onPress={opened} accessibilityLabel="Sign in" />}
        <Press onPress={isOpen ? opened : () => setIsOpen(true)}>
          <Text>{isOpen ? 'Go to home' : 'Send'}</Text>
        </Press>
        <Press onPress={opened} accessibilityLabel="Back" />
        {isOpen && <Press onPress={opened} accessibilityLabel="Back" />}
      </>
    );
  }

  it.each(['Sign in', 'Book again', 'Go to home'])(
    'doesn’t reach "%s", which has come to light',
    async name => {
      await render(<Steps />);
      await tap('Send', 0);
      await tap(name, 500);
      expect(opened).not.toHaveBeenCalled();
      // One that didn't count puts nothing off.
      await tap(name, 800);
      expect(opened).toHaveBeenCalledTimes(1);
    },
  );

  it('counts on the same control, further away, without a place, and on the next "Back"', async () => {
    await render(<Steps />);
    await tap('Book again', 0);
    await tap('Book again', 100);
    await tap('Back', 200, 124);
    expect(opened).toHaveBeenCalledTimes(3);
    await tap('Send', 1000);
    await fireEvent.press(screen.getByRole('button', { name: 'Sign in' }));
    expect(opened).toHaveBeenCalledTimes(4);
    await tap('Back', 1800);
    await screen.rerender(<Steps key="next" />);
    await tap('Back', 2000);
    expect(opened).toHaveBeenCalledTimes(5);
    await tap('Back', 2100);
    expect(opened).toHaveBeenCalledTimes(6);
  });
});

it('a common button is marked by its title, unless the caller marks it, and hands back null', async () => {
  await render(<CommonButton titleText="Place order" onPressSubmit={onPress} />);
  expect(screen.getByTestId('Placeorder')).toBe(button());
  await userEvent.press(button());
  expect(onPress.mock.calls).toEqual([[null]]);
  await render(<CommonButton titleText="Place order" testID="own" onPressSubmit={onPress} />);
  expect(screen.getByTestId('own')).toBeOnTheScreen();
});
