import { NavigationContext } from '@react-navigation/native';
import { act, render } from '@testing-library/react-native';
import type { ComponentProps } from 'react';
import { View } from 'react-native';
import { InViewPort } from './InViewPort';

type Box = [x: number, y: number, width: number, height: number];
const { measureInWindow } = (View as unknown as { prototype: Record<string, jest.Mock> }).prototype;
const standAt = (...box: Box) => measureInWindow!.mockImplementation(answer => answer(...box));
const ticks = (count: number) => act(async () => void jest.advanceTimersByTime(1500 * count));

const onChange = jest.fn();
const section = (given: Partial<ComponentProps<typeof InViewPort>> = {}) => (
  <InViewPort onChange={onChange} parentViewSize={{ width: 400, height: 800 }} {...given} />
);
beforeEach(() => onChange.mockClear());

it.each<[string, Box, boolean]>([
  ['wholly inside', [0, 0, 400, 800], true],
  ['begun left of the window', [-100, 10, 400, 100], true],
  ['one unit above the top', [0, -1, 400, 100], false],
  ['one unit below the bottom', [0, 701, 400, 100], false],
  ['running out at the right', [1, 0, 400, 100], false],
  ['wholly left of the window', [-400, 0, 400, 100], false],
  ['without a height, at the top', [0, 0, 400, 0], false],
])('a section %s', async (_, box, isVisible) => {
  standAt(...box);
  await render(section());
  await ticks(1);
  expect(onChange.mock.calls).toEqual([[false]]);
  await ticks(5);
  expect(onChange.mock.calls).toEqual(isVisible ? [[false], [true]] : [[false]]);
});

it('looks only while it is asked to and its screen is in front, and repeats nothing', async () => {
  standAt(0, 0, 400, 100);
  const listeners: Record<string, () => void> = {};
  let isFocused = true;
  const screen = {
    isFocused: () => isFocused,
    addListener: (name: string, listener: () => void) => (
      (listeners[name] = listener),
      () => delete listeners[name]
    ),
  };
  const turn = (event: 'focus' | 'blur') => {
    isFocused = event === 'focus';
    listeners[event]!();
  };
  const onScreen = (disabled: boolean) => (
    <NavigationContext value={screen as never}>{section({ disabled })}</NavigationContext>
  );

  const { rerender, unmount } = await render(onScreen(true));
  await ticks(3);
  expect(onChange).not.toHaveBeenCalled();

  await rerender(onScreen(false));
  await ticks(3);
  turn('blur');
  standAt(0, 900, 400, 100);
  await ticks(3);
  standAt(0, 0, 400, 100);
  turn('focus');
  await ticks(3);
  expect(onChange.mock.calls).toEqual([[false], [true]]);

  await unmount();
  measureInWindow!.mockClear();
  await ticks(3);
  expect(measureInWindow).not.toHaveBeenCalled();
  expect(listeners).toEqual({});
});
