/*
 * Tests the log of requests and the choice of an environment in the started application, with a
 * real sign-in and sign-out against its test gateway. Only the restart is replaced, so that its
 * calls can be counted.
 */
import {
  AsyncStorageKey,
  getValueFromAsyncStorage,
  saveValueToAsyncStorage,
} from '@/base/helpers/deviceStorage';
import { store } from '@/base/store/store';
import { restartApplication } from '@/platform/restart';
import { accessTokenOf, refreshTokenOf } from '@/server/network/tokenSelectors';
import { logoutProcess } from '@/server/session/logout';
import { signIn, startApplication } from '../../../../testing/application';
import { openRoutes } from '../../../../testing/routes';
import { applySelection } from './environments';
import { requestLog } from './requestLog';

jest.mock('@/platform/restart', () => ({
  ...jest.requireActual('@/platform/restart'),
  restartApplication: jest.fn(async () => {}),
}));

let application: Awaited<ReturnType<typeof startApplication>>;

beforeAll(async () => {
  application = await startApplication();
});
beforeEach(() => openRoutes('TabBar', 'LoginSSO'));

test('the log contains each request, but nothing that gives access to an account', async () => {
  requestLog.record(true);
  await signIn('501000000');
  const secrets = [accessTokenOf(store.getState()), refreshTokenOf(store.getState())];
  const { code } = application.gateway.state.outbox[0]!;
  await logoutProcess();
  requestLog.record(false);
  const log = JSON.stringify(requestLog.all().filter(({ url }) => !url.includes('/dev/')));
  // Proves that the log has recorded something. An empty log would pass the next check too.
  expect(log).toContain('v1/logout');
  // The code is searched with its quotation marks, so the same digits within a longer number don't
  // count. The comparison with an empty list shows which secret was found.
  expect([...secrets, `"${code}`].filter(secret => log.includes(secret))).toEqual([]);
});

// The first selection differs from the stored one only in capital letters, so nothing may happen.
// The second changes only the country, which is enough for a restart.
test.each([
  ['the current environment in other letters', 'ae', 'UAT-01', 0],
  ['another country', 'SA', 'uat-01', 1],
])('a tester selects %s', async (_, country, env, restarts) => {
  jest.mocked(restartApplication).mockClear();
  await saveValueToAsyncStorage(AsyncStorageKey.envSelectedCountry, 'AE');
  await saveValueToAsyncStorage(AsyncStorageKey.envType, 'uat-01');
  await signIn('501000000');
  await applySelection({ country, env });
  await jest.advanceTimersByTimeAsync(1000);
  expect(restartApplication).toHaveBeenCalledTimes(restarts);
  expect(store.getState().userReducer.loggedInUser.userId === '').toBe(restarts > 0);
  // `AE` instead of the selected `ae` shows that nothing was written in the first case.
  expect(await getValueFromAsyncStorage(AsyncStorageKey.envSelectedCountry)).toBe(restarts ? country : 'AE');
});
