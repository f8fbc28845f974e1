import { attribution } from '@/platform/analytics/attribution';
import { deviceEvents } from '@/platform/events';
import { logoutProcess } from '@/server/session/logout';
import { signIn, startApplication } from '../../../../testing/application';
import { advanceClock } from '../../../../testing/clock';
import { openRoutes } from '../../../../testing/routes';
import { DeviceEventListner } from './DeviceEventListner';

let application: Awaited<ReturnType<typeof startApplication>>;
const countUploads = () => application.sent.filter(line => line.includes('push-tokens')).length;

/** Delivers a push token to the app, and returns how many requests the app has sent for it. */
async function receiveToken(token: string) {
  const countBefore = countUploads();
  deviceEvents.emit('EventReminder', { eventName: 'onTokenReceived', data: JSON.stringify({ token }) });
  await advanceClock(50);
  return countUploads() - countBefore;
}

beforeAll(async () => {
  application = await startApplication();
  DeviceEventListner.instance = new DeviceEventListner();
  await openRoutes('TabBar', 'LoginSSO');
});

test('a push token is uploaded once for each user, and again if the upload has failed', async () => {
  const setPushToken = jest.spyOn(attribution, 'setPushToken');
  await signIn('501000000');
  expect([await receiveToken('early'), setPushToken.mock.lastCall]).toEqual([0, ['early']]);

  DeviceEventListner.onTokenReceivedData = { onSuccess: ({ token }) => attribution.setPushToken(token!) };
  expect([await receiveToken('a'), setPushToken.mock.lastCall]).toEqual([1, ['a']]);
  expect(await receiveToken('a')).toBe(0);

  application.gateway.simulatedFailures.push({
    path: 'push-tokens',
    mode: 'fail',
    status: 500,
    times: 1,
    ms: 0,
  });
  expect([await receiveToken('b'), setPushToken.mock.lastCall]).toEqual([1, ['a']]);
  expect([await receiveToken('b'), setPushToken.mock.lastCall]).toEqual([1, ['b']]);

  await logoutProcess();
  expect(await receiveToken('b')).toBe(0);
  await signIn('501000007');
  expect(await receiveToken('b')).toBe(1);
});
