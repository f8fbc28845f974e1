/*
 * Renders the headers and checks what a screen reader gets from them: the names of their buttons
 * and the announcements of titles. It also covers the target of the "View all" link.
 */
import { render, screen, userEvent } from '@testing-library/react-native';
import { AccessibilityInfo, Platform } from 'react-native';
import { CommonImages } from '@/base/pictures/commonImages';
import { HeaderView } from './HeaderView';
import { HeaderWithIcons } from './HeaderWithIcons';
import { WithIconsContainer } from './WithIconsContainer';

// The button's name includes the section title, which tells several such links on one screen
// apart.
it('the link "View all" opens its own section, and is missing without a title', async () => {
  const onPressViewAll = jest.fn();
  const link = { viewAll: true, viewAllMobileLink: 'clinics', onPressViewAll };
  const { rerender } = await render(<HeaderView title="Our clinics" {...link} />);
  await userEvent.press(screen.getByRole('button', { name: 'View all, Our clinics' }));
  expect(onPressViewAll).toHaveBeenCalledWith('clinics');
  await rerender(<HeaderView title="" {...link} />);
  expect(screen.queryByRole('button')).toBeNull();
});

// HeaderImage prefers the label that imageLabels holds for a picture, and CLOSE has one there.
it.each([
  [undefined, 'Back'],
  [CommonImages.CLOSE, 'Close'],
])('the back button is named after its icon: %#', async (backIcon, name) => {
  await render(<WithIconsContainer title="Your order" backIcon={backIcon} />);
  expect(screen.getByRole('button', { name })).toBeOnTheScreen();
});

it.each([
  ['ios', []],
  ['android', ['Your order', 'Your cart']],
] as const)('on %s, the app announces the titles of opened screens: %j', async (system, titles) => {
  jest.replaceProperty(Platform, 'OS', system);
  // Spying on a method that is already mocked returns the same mock, so calls left from the
  // previous case would otherwise be counted too.
  const announce = jest.spyOn(AccessibilityInfo, 'announceForAccessibilityWithOptions').mockClear();
  // The first render has no title and must add no announcement.
  const { rerender } = await render(<WithIconsContainer />);
  await rerender(<WithIconsContainer title="Your order" />);
  await rerender(<HeaderWithIcons headerTitle="Your cart" />);
  expect(announce.mock.calls.map(([title]) => title)).toEqual(titles);
});
