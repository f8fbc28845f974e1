import { act, render } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { AsyncStorageKey, saveValueToAsyncStorage } from '@/base/helpers/deviceStorage';
import { store } from '@/base/store/store';
import { connectivity } from '@/platform/connectivity';
import { deviceEvents } from '@/platform/events';
import { closeHostedPage, showHostedPage } from '@/platform/payments/hostedPage';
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

test.each(['a guest', 'a patient'])(
  'an app that stays open asks every hour whether it has to be updated, but not during a payment: %s',
  async user => {
    await logoutProcess();
    await renderProcessor();
    if (user === 'a patient') await signIn('501000007');
    await advanceClock(1000);
    const onAnswer = jest.fn();
    const stopListening = deviceEvents.on('onAppUpdateFlag', onAnswer);
    const returnAfter = async (minutes: number) => {
      application.sent.length = 0;
      onAnswer.mockClear();
      await advanceClock(minutes * 60_000);
      await act(async () => deviceEvents.emit('OpenedAgain'));
      await advanceClock(1000);
      return [
        application.sent.filter(line => line.includes('configuration')).length,
        onAnswer.mock.calls.length,
      ];
    };
    expect(await returnAfter(55)).toEqual([0, 0]);
    const openPayment = () => showHostedPage({ _links: { payment: { href: 'https://pay.example' } } });
    let payment = openPayment();
    expect(await returnAfter(10)).toEqual([0, 0]);
    closeHostedPage();
    await payment;
    expect(await returnAfter(1)).toEqual([1, 1]);
    expect(await returnAfter(55)).toEqual([0, 0]);

    // The answer arrives after the buyer has begun to pay.
    const { simulatedFailures } = application.gateway;
    simulatedFailures.push({ path: 'app-version', mode: 'late', status: 200, times: 1, ms: 5000 });
    expect(await returnAfter(10)).toEqual([1, 0]);
    payment = openPayment();
    await advanceClock(5000);
    expect(onAnswer).not.toHaveBeenCalled();
    closeHostedPage();
    await payment;
    expect(await returnAfter(1)).toEqual([1, 1]);
    stopListening();
  },
);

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
