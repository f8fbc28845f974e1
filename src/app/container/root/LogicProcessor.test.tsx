import { act, render } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { AsyncStorageKey, saveValueToAsyncStorage } from '@/base/helpers/deviceStorage';
import { store } from '@/base/store/store';
import { connectivity } from '@/platform/connectivity';
import { appConfigSelector, getAppConfig } from '@/server/configuration/appConfig';
import { sendRequest } from '@/server/network/sendRequest';
import { logoutProcess } from '@/server/session/logout';
import { signIn, startApplication } from '../../../../testing/application';
import { advanceClock } from '../../../../testing/clock';
import { openRoutes } from '../../../../testing/routes';
import { LogicProcessor } from './LogicProcessor';

const mockListeners = new Set<() => void>();
jest.mock('@/platform/connectivity', () => ({
  connectivity: {
    isConnected: jest.fn(),
    watch: (listener: () => void) => mockListeners.add(listener) && (() => mockListeners.delete(listener)),
  },
}));

let application: Awaited<ReturnType<typeof startApplication>>;

async function setOnline(isOnline: boolean) {
  application.setOnline(isOnline);
  jest.mocked(connectivity.isConnected).mockReturnValue(isOnline);
  await act(async () => mockListeners.forEach(listener => listener()));
}

const renderProcessor = () =>
  render(
    <Provider store={store as never}>
      <LogicProcessor />
    </Provider>,
  );

beforeEach(async () => {
  application = await startApplication();
  await openRoutes('TabBar', 'LoginSSO');
});

test('an app that starts without a network keeps its configuration, and reads it again when the network is back', async () => {
  await logoutProcess();
  await sendRequest(getAppConfig);
  application.sent.length = 0;
  // At first the device doesn't notice that it has no network.
  application.setOnline(false);
  await renderProcessor();
  await advanceClock(1000);
  await setOnline(false);
  expect(appConfigSelector(store.getState())).not.toBeNull();
  await setOnline(true);
  await advanceClock(1000);
  expect(application.sent.filter(line => line.includes('configuration'))).toHaveLength(1);
});

test('after the sign-out, a device gets no messages for its former user, even if the server can’t be reached at first', async () => {
  const { gateway, sent } = application;
  await saveValueToAsyncStorage(AsyncStorageKey.pushNotificationToken, 'push-1');
  await renderProcessor();
  await signIn('501000007');
  await advanceClock(100);
  expect(gateway.state.pushTokens).toHaveProperty('phone-1');
  gateway.simulatedFailures.push({ path: 'push-tokens', mode: 'fail', status: 503, times: 3, ms: 0 });
  await logoutProcess();
  expect(gateway.state.pushTokens).toHaveProperty('phone-1');
  await advanceClock(20_000);
  expect(gateway.state.pushTokens).toEqual({});
  await advanceClock(200_000);
  expect(sent.filter(line => line.includes('push-tokens'))).toHaveLength(5);
});
