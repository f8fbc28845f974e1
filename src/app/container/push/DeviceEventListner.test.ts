import { signIn, startApplication } from '../../../../testing/application';
import { advanceClock } from '../../../../testing/clock';
import { openRoutes } from '../../../../testing/routes';
import { logoutProcess } from '@/server/session/logout';
import { attribution } from '@/platform/analytics/attribution';
import { deviceEvents } from '@/platform/events';
import { DeviceEventListner } from './DeviceEventListner';

let application: Awaited<ReturnType<typeof startApplication>>;
const uploads = () => application.sent.filter(line => line.includes('push-tokens')).length;

/** Delivers a token, and says how many requests that has led to. */
async function deliver(token: string) {
  const before = uploads();
  deviceEvents.emit('EventReminder', { eventName: 'onTokenReceived', data: JSON.stringify({ token }) });
  await advanceClock(50);
  return uploads() - before;
}

beforeAll(async () => {
  application = await startApplication();
  DeviceEventListner.instance = new DeviceEventListner();
  await openRoutes('TabBar', 'LoginSSO');
});

test('a push token reaches the server once for each person, and again when it did not get there', async () => {
  const told = jest.spyOn(attribution, 'setPushToken');
  await signIn('501000000');
  expect([await deliver('early'), told.mock.lastCall]).toEqual([0, ['early']]);

  DeviceEventListner.onTokenReceivedData = { onSuccess: ({ token }) => attribution.setPushToken(token!) };
  expect([await deliver('a'), told.mock.lastCall]).toEqual([1, ['a']]);
  expect(await deliver('a')).toBe(0);

  application.gateway.simulatedFailures.push({
    path: 'push-tokens',
    mode: 'fail',
    status: 500,
    times: 1,
    ms: 0,
  });
  expect([await deliver('b'), told.mock.lastCall]).toEqual([1, ['a']]);
  expect([await deliver('b'), told.mock.lastCall]).toEqual([1, ['b']]);

  await logoutProcess();
  expect(await deliver('b')).toBe(0);
  await signIn('501000007');
  expect(await deliver('b')).toBe(1);
});
