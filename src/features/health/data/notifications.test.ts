/*
 * Runs the notification requests in a started test application, and checks both their results and
 * the unread count that they leave in the session. The steps of the first test build on each
 * other: load, mark as read, load again, clear.
 */
import { sendRequest } from '@/server/network/sendRequest';
import { openSession, startApplication } from '../../../../testing/application';
import { clearAllNotifications, getNotificationsList, setNotificationsAsRead } from './notifications';

test('the badge counts the unread notifications until the user has read the list', async () => {
  const { store } = await startApplication();
  await openSession('501000007');
  // A function, because each request can change the count in the store.
  const unread = () => store.getState().app.AppReducer.userData.unreadNotificationCount;
  const params = { userId: '9715010000070', userType: 'Patient' as const };

  const notifications = await sendRequest(getNotificationsList, { params: params });
  const titles = notifications.map(({ additionalData }) => additionalData?.notificationTitle);
  expect(titles).toEqual(expect.arrayContaining(['Lab results', 'After the visit', 'Order received']));
  expect(unread()).toBe(titles.length);

  await sendRequest(setNotificationsAsRead, { params: params });
  expect(unread()).toBe(0);
  // Loading counts the entries with isRead 0 again, so this shows that the service has kept them
  // as read, not just that the badge was reset.
  await sendRequest(getNotificationsList, { params: params });
  expect(unread()).toBe(0);

  await sendRequest(clearAllNotifications, { params: { ...params, allProfile: true } });
  expect(await sendRequest(getNotificationsList, { params: params })).toEqual([]);
});

test('a user can’t read the notifications of another family', async () => {
  await startApplication();
  await openSession('501000000');
  const params = { userId: '9715010000070', userType: 'Patient' as const };
  await expect(sendRequest(getNotificationsList, { params })).rejects.toMatchObject({ errorCode: 403 });
});
