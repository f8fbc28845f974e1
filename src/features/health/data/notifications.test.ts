import { openSession, startApplication } from '../../../../testing/application';
import { sendRequest } from '@/server/network/wrapper';
import { clearAllNotifications, getNotificationsList, setNotificationsAsRead } from './notifications';

test('the badge counts what is unread, until the list was read', async () => {
  const { store } = await startApplication();
  await openSession('501000007');
  const unread = () => store.getState().app.AppReducer.userData.unreadNotificationCount;
  const mine = { userId: '9715010000070', userType: 'Patient' as const };

  const news = await sendRequest(getNotificationsList, { params: mine });
  const titles = news.map(({ additionalData }) => additionalData?.notificationTitle);
  expect(titles).toEqual(expect.arrayContaining(['Lab results', 'After the visit', 'Order received']));
  expect(unread()).toBe(titles.length);

  await sendRequest(setNotificationsAsRead, { params: mine });
  expect(unread()).toBe(0);
  await sendRequest(getNotificationsList, { params: mine });
  expect(unread()).toBe(0);

  await sendRequest(clearAllNotifications, { params: { ...mine, allProfile: true } });
  expect(await sendRequest(getNotificationsList, { params: mine })).toEqual([]);
});

test('nobody reads what another family was told', async () => {
  await startApplication();
  await openSession('501000000');
  const params = { userId: '9715010000070', userType: 'Patient' as const };
  await expect(sendRequest(getNotificationsList, { params })).rejects.toMatchObject({ errorCode: 403 });
});
