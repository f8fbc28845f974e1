/*
 * Drives `InViewPort` with a mocked `measureInWindow` and advanced timers, so each check happens
 * on demand at a chosen position. The first test covers the limits of the visible area, the second
 * when checks run at all. A position takes effect one check late, because a check judges what the
 * previous one measured.
 */
import { NavigationContext } from '@react-navigation/native';
import { act, render } from '@testing-library/react-native';
import type { ComponentProps } from 'react';
import { View } from 'react-native';
import { InViewPort } from './InViewPort';

type Box = [x: number, y: number, width: number, height: number];
const { measureInWindow } = (View as unknown as { prototype: Record<string, jest.Mock> }).prototype;
const setPosition = (...box: Box) => measureInWindow!.mockImplementation(answer => answer(...box));
/**
 * 1500 is the default `delay`, so this runs `count` checks. It relies on Jest's fake timers being
 * on.
 */
const waitForChecks = (count: number) => act(async () => void jest.advanceTimersByTime(1500 * count));

const onChange = jest.fn();
const renderSection = (props: Partial<ComponentProps<typeof InViewPort>> = {}) => (
  <InViewPort onChange={onChange} parentViewSize={{ width: 400, height: 800 }} {...props} />
);
beforeEach(() => onChange.mockClear());

// The area is 400 by 800. A top of 701 and a height of 100 end at 801, just too low; a left edge
// at 1 ends at 401, just too wide. The left edge itself isn't checked, so a section from -100 to
// 300 is visible.
it.each<[string, Box, boolean]>([
  ['completely inside the window', [0, 0, 400, 800], true],
  ['starting left of the window', [-100, 10, 400, 100], true],
  ['one unit above the top', [0, -1, 400, 100], false],
  ['one unit below the bottom', [0, 701, 400, 100], false],
  ['extending beyond the right edge', [1, 0, 400, 100], false],
  ['completely left of the window', [-400, 0, 400, 100], false],
  ['without a height, at the top', [0, 0, 400, 0], false],
])('the visibility of a section: %s', async (_, box, isVisible) => {
  setPosition(...box);
  await render(renderSection());
  await waitForChecks(1);
  // The first check has no measurement yet and reports false, even for a visible section.
  expect(onChange.mock.calls).toEqual([[false]]);
  await waitForChecks(5);
  expect(onChange.mock.calls).toEqual(isVisible ? [[false], [true]] : [[false]]);
});

it('checks only while it is enabled and its screen is focused, and reports only changes', async () => {
  setPosition(0, 0, 400, 100);
  // Stands in for the navigation's events. Unsubscribing deletes the entry, so leftover listeners
  // can be detected at the end.
  const listeners: Record<string, () => void> = {};
  let isFocused = true;
  const screen = {
    isFocused: () => isFocused,
    addListener: (name: string, listener: () => void) => (
      (listeners[name] = listener),
      () => delete listeners[name]
    ),
  };
  const changeFocus = (event: 'focus' | 'blur') => {
    isFocused = event === 'focus';
    listeners[event]!();
  };
  const renderInScreen = (disabled: boolean) => (
    <NavigationContext value={screen as never}>{renderSection({ disabled })}</NavigationContext>
  );

  const { rerender, unmount } = await render(renderInScreen(true));
  await waitForChecks(3);
  expect(onChange).not.toHaveBeenCalled();

  await rerender(renderInScreen(false));
  await waitForChecks(3);
  changeFocus('blur');
  // The section leaves the area and returns while the screen is blurred. A check in between would
  // add another false to the calls.
  setPosition(0, 900, 400, 100);
  await waitForChecks(3);
  setPosition(0, 0, 400, 100);
  changeFocus('focus');
  await waitForChecks(3);
  expect(onChange.mock.calls).toEqual([[false], [true]]);

  await unmount();
  measureInWindow!.mockClear();
  await waitForChecks(3);
  // A timer that survived the unmount would still measure.
  expect(measureInWindow).not.toHaveBeenCalled();
  expect(listeners).toEqual({});
});
