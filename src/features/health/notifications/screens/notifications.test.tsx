/*
 * Tests notifications from the raw link and time up to the whole screen. The two tables call the
 * helpers directly. The other tests start the application, sign in and press their way through the
 * screens, comparing the `New` tags with the number in the store. Their steps build on each other,
 * so the order matters, and advancing the clock gives requests time to finish.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { navigationRef } from '@/base/navigation/ref';
import { store } from '@/base/store/store';
import { push } from '@/platform/push';
import { signIn, startApplication } from '../../../../../testing/application';
import { advanceClock } from '../../../../../testing/clock';
import { renderScreens } from '../../../../../testing/renderScreens';
import { press } from '../../../../../testing/userActions';
import type { Notification } from '../../data/notifications';
import { NotificationBell } from '../../shared/NotificationBell';
import { getNotificationLink, formatNotificationTime } from '../logic/notificationCard';
import { notificationScreens } from '../routes';

// In the second row, the outer spaces are trimmed, the single quotes are removed, and JSON ignores
// the spaces left inside. The first value wins whatever its key is, so `x` is used and `link` is
// not. A number is no link, `null` falls back to an empty object, and broken JSON ends in the
// catch.
it.each([
  [`'{"link": "onevelmo://a"}'`, 'onevelmo://a'],
  [` ' {"x": "https://b", "link": "c"} ' `, 'https://b'],
  ['{"link": 5}', undefined],
  ['not JSON', undefined],
  ['null', undefined],
  [undefined, undefined],
])('a notification with %s opens the link %s', (custom, link) =>
  expect(getNotificationLink({ custom })).toBe(link),
);

// Only a number followed by hours or minutes counts as recent, in upper or lower case. `3 days`
// doesn't match, so the time comes from `createdAt`, as it does when the text is missing.
it.each([
  ['2 hours', '2 hours ago'],
  ['5 Minutes', '5 minutes ago'],
  ['0 Minutes', 'Just now'],
  ['3 days', '5 Mar, 2024 12:05 PM'],
  [undefined, '5 Mar, 2024 12:05 PM'],
])('a notification from %s ago shows the time "%s"', async (timePassedOrDate, expected) => {
  await startApplication();
  // Month 2 is March, as months count from 0.
  const createdAt = new Date(2024, 2, 5, 12, 5).toISOString();
  expect(formatNotificationTime({ timePassedOrDate, createdAt } as Notification)).toBe(expected);
});

test('the bell counts the new notifications, including those of the family, until the user has read the list', async () => {
  const { gateway } = await startApplication();
  // The bell takes the place of the tab bar, and the empty screen is somewhere to go and come back
  // from.
  const screens = [
    { name: 'TabBar', component: NotificationBell },
    { name: 'ContactUs', component: () => null },
  ];
  await renderScreens([...screens, ...notificationScreens] as never);
  await signIn('501000007');
  await act(async () => navigationRef.navigate('ContactUs', undefined));
  await act(async () => navigationRef.goBack());
  await advanceClock(1000);
  // Taken before the list opens, because opening it marks everything as read and the number later
  // drops to 0.
  const { unreadNotificationCount } = store.getState().app.AppReducer.userData;
  // The bell alone must not mark anything as read.
  expect(gateway.state.readNotifications).toEqual([]);
  await press(/Notifications/);
  await advanceClock(1000);
  expect(await screen.findAllByText('New')).toHaveLength(unreadNotificationCount!);
  expect(screen.getAllByText(/ · /).length).toBeGreaterThan(0);
  // Notifications stay marked as new when the user opens something from the list, but not after leaving the list.
  await act(async () => navigationRef.navigate('ContactUs', undefined));
  // Coming back reads the list again. The tags survive because `readList` carries `isRead: 0` over
  // from the previous list.
  await act(async () => navigationRef.goBack());
  await advanceClock(1000);
  expect(screen.getAllByText('New')).toHaveLength(unreadNotificationCount!);
  await act(async () => navigationRef.goBack());
  await advanceClock(1000);
  expect(store.getState().app.AppReducer.userData.unreadNotificationCount).toBe(0);
  await press(/Notifications/);
  // Waits for the cards first. Without them, the next check would also pass on an empty screen.
  await screen.findAllByText(/ · /);
  expect(screen.queryByText('New')).toBeNull();
});

test('the list marks new notifications, which then count as read, and the user can clear it', async () => {
  const { gateway } = await startApplication();
  await renderScreens(notificationScreens);
  // The spy has to be in place before the sign-in, because the read that follows calls
  // `push.clear`.
  const clearPhone = jest.spyOn(push, 'clear');
  await signIn('501000007');
  await advanceClock(1000);
  expect(clearPhone).toHaveBeenCalled();
  expect(screen.getAllByText('New').length).toBeGreaterThan(0);
  expect(store.getState().app.AppReducer.userData.unreadNotificationCount).toBe(0);

  // Once the dialog is open, two buttons are called `Clear all`. The last one is the dialog's.
  const clearAll = async () => {
    await fireEvent.press(screen.getByRole('button', { name: 'Clear all' }));
    expect(screen.getByText('Clear all notifications?')).toBeOnTheScreen();
    await fireEvent.press(screen.getAllByRole('button', { name: 'Clear all' }).at(-1)!);
    await advanceClock(1000);
  };
  // The last results arrive while the list is open.
  gateway.state.visitRecords.find(({ id }) => id === 'L400001')!.ready = 5;
  // The first attempt finds a report that isn't on the screen yet, so it only replaces the list.
  // The second finds nothing unseen and clears it.
  await clearAll();
  expect(screen.getByText('The report is ready.')).toBeOnTheScreen();
  const { message } = store.getState().app.CommonUIReducer.dialogData;
  expect(message).toBe('Something new has come. Please look at it first.');
  await clearAll();
  expect(screen.getByText('You’re up to date')).toBeOnTheScreen();
});
