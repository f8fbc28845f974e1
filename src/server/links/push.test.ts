import { device } from '@/platform/device';
import { push } from '@/platform/push';
import { deepLinkFromNotification } from './push';

let mockTap: (response: object) => void;
jest.mock('expo-notifications', () => ({
  setNotificationHandler: () => {},
  addPushTokenListener: () => {},
  addNotificationReceivedListener: () => {},
  addNotificationResponseReceivedListener: (listener: typeof mockTap) => (mockTap = listener),
  clearLastNotificationResponse: () => {},
  getLastNotificationResponse: () => null,
}));

const link = 'pellio://core/settings';
const body = JSON.stringify({ deepLinkUrl: link, body: 'Your results are here' });
const offer = { source: 'Insider', ins_dl_external: link };

// The trigger and the content of messages as the notification module passes them.
test.each([
  ['iOS', 'ios', { payload: { custom: body } }, { data: {} }],
  ['Android', 'android', { remoteMessage: { data: { body } } }, { data: JSON.parse(body) }],
  ['Android, displayed by the system', 'android', {}, { data: JSON.parse(body), dataString: body }],
  ['Android, an offer', 'android', { remoteMessage: { data: offer } }, { data: offer }],
  ['Android, an offer displayed by the system', 'android', {}, { data: offer }],
] as const)('a pressed push message opens its link: %s', (_, platform, trigger, content) => {
  device.platform = platform;
  const opened: string[] = [];
  push.onOpened(payload => opened.push(deepLinkFromNotification(payload)));
  const request = { identifier: _, trigger: { type: 'push', ...trigger }, content };
  // When a message has started the app, the phone can report it twice.
  for (const _again of [1, 2]) mockTap({ notification: { request } });
  expect(opened).toEqual([link]);
});
