import { render, waitFor } from '@testing-library/react-native';
import { createElement } from 'react';
import { signIn, startApplication } from '../../../../testing/application';
import { advanceClock } from '../../../../testing/clock';
import { openRoutes } from '../../../../testing/routes';
import { store } from '@/base/store/handle';
import {
  AsyncStorageKey,
  getValueFromAsyncStorage,
  saveValueToAsyncStorage,
} from '@/base/helpers/deviceStorage';
import { fetchFlagsFor } from '@/base/helpers/flags';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { forgetRecordedEvents, recordedEvents } from '@/platform/analytics/received';
import { biometrics } from '@/platform/biometrics';
import { device } from '@/platform/device';
import { logoutProcess } from '../logout';
import { endFormerRegistration, getBiometricCreds, registerPhone, unregisterPhone } from './registration';
import { BiometricPopUp, signInWithBiometrics, type BiometricSignIn } from './BiometricPopUp';
import { biometricPrompt, disableBiometric, generateRSAKeys } from './outside';

// The browser's stand-in makes real keys, and its question is answered here.
jest.mock('@/platform/biometrics', () => jest.requireActual('@/platform/biometrics/index.web'));
Object.assign(globalThis, { localStorage: { getItem: () => 'on' }, confirm: () => true });

const KHALID = '501000007';
const MARIAM = '501000000';

let application: Awaited<ReturnType<typeof startApplication>>;
const navigate = jest.fn();

const name = () => store.getState().userReducer.loggedInUser.name;

const pressLogin = (options: Partial<BiometricSignIn> = {}) =>
  signInWithBiometrics({ navigation: { navigate }, referrerPage: 'home', ...options });

beforeAll(async () => {
  application = await startApplication();
  await fetchFlagsFor('phone-1', 'AE');
});
beforeEach(async () => {
  await openRoutes('TabBar', 'LoginSSO');
  await logoutProcess();
  application.gateway.reset();
  await signIn(KHALID);
  await registerPhone();
  await logoutProcess();
  navigate.mockReset();
  application.sent.length = 0;
});

test('a registered phone signs its owner in after a logout, and no longer when it was taken off', async () => {
  await pressLogin();
  await waitFor(() => expect(name()).toBe('Khalid Al Marri'));
  expect(await getValueFromAsyncStorage(AsyncStorageKey.loginType)).toBe('biometric');
  expect(navigate).not.toHaveBeenCalled();

  await unregisterPhone();
  expect(application.gateway.state.devices).toEqual({});
  await logoutProcess();
  await pressLogin();
  expect(navigate).toHaveBeenCalledWith('LoginSSO', expect.objectContaining({ referrerPage: 'home' }));
});

test('a phone that is taken off forgets its key, whatever the service answers', async () => {
  await signIn(KHALID);
  application.gateway.troubles.push({ path: 'disable', mode: 'fail', status: 500, times: 1, ms: 0 });
  await expect(unregisterPhone()).rejects.toMatchObject({ errorCode: 500 });
  expect(await getBiometricCreds()).toMatchObject({ signature: null, pubkey: null });
});

test('a signature that the service refuses is forgotten, and one that got no answer is kept', async () => {
  const { troubles, state } = application.gateway;
  const status = () => getValueFromAsyncStorage(AsyncStorageKey.biometricStatus);
  troubles.push({ path: 'verifyBiometric', mode: 'fail', status: 503, times: 1, ms: 0 });
  await pressLogin();
  expect(await status()).toBe('true');
  state.devices['phone-1']!.publicKey = (await biometrics.sign('phone-1')).publicKey;
  await pressLogin();
  expect([await status(), name()]).toEqual([null, '']);
  expect(navigate).toHaveBeenCalledTimes(2);
});

test('a failed sign-in names the page that asked for it, whose own report of the start stays', async () => {
  const initiationSource = 'banner';
  store.dispatch(userPreferencesCreators.setGAInitiationSource({ initiationSource }));
  application.gateway.troubles.push({ path: 'verifyBiometric', mode: 'fail', status: 503, times: 1, ms: 0 });
  forgetRecordedEvents();
  await render(
    createElement(BiometricPopUp, { navigation: { navigate }, referrerPage: 'home', source: 'more menu' }),
  );
  await waitFor(() => expect(navigate).toHaveBeenCalled());
  expect(recordedEvents('appAnalytics').map(({ given }) => given)).toEqual([
    ['login_fail', expect.objectContaining({ initiation_source: 'home' })],
  ]);
  expect(store.getState().userReducer.gaInitiationSource).toEqual({ initiationSource });
});

test('a finger that is added later ends the registration, and the next sign-in offers it again', async () => {
  // What a phone answers then.
  await biometrics.forget();
  await pressLogin();
  expect(navigate).toHaveBeenCalledTimes(1);
  expect(await getValueFromAsyncStorage(AsyncStorageKey.biometricStatus)).toBeNull();
});

test('a signature that an earlier version kept without a question goes, and its registration', async () => {
  await endFormerRegistration();
  expect(await getBiometricCreds()).toMatchObject({ signature: expect.any(String) });
  await saveValueToAsyncStorage(AsyncStorageKey.signature, 'open');
  await endFormerRegistration();
  expect(await getValueFromAsyncStorage(AsyncStorageKey.signature)).toBeNull();
  expect(await getValueFromAsyncStorage(AsyncStorageKey.biometricStatus)).toBeNull();
  expect(await getBiometricCreds()).toMatchObject({ signature: null });
});

test('the finger of one person does not outlive the sign-in of another', async () => {
  await signIn(MARIAM);
  await logoutProcess();
  expect(await getBiometricCreds()).toMatchObject({ signature: null, pubkey: null });
  await pressLogin();
  expect(navigate).toHaveBeenCalledTimes(1);
  expect(name()).toBe('');
});

const setPreLoginCache = jest.fn();
const otherWay = { followCustomRedirection: true, customNavigation: 'GuestCheckout' };

test.each([
  ['the cancel button', '13', { setPreLoginCache }, ['LoginSSO', []]],
  ['the cancel button where there is another way', '13', otherWay, ['GuestCheckout', []]],
  ['another end of the prompt', 'timeout', { setPreLoginCache }, [undefined, [[{ page: '' }]]]],
  ['another end of the prompt, with no page to forget', 'timeout', {}, ['LoginSSO', []]],
])('on Android %s leads on as the screen wants it', async (_, errorCode, options, expected) => {
  device.platform = 'android';
  setPreLoginCache.mockReset();
  jest.spyOn(biometrics, 'read').mockResolvedValueOnce({ success: false, errorCode });
  await pressLogin(options);
  expect([navigate.mock.lastCall?.[0], setPreLoginCache.mock.calls]).toEqual(expected);
});

describe('a page outside this repository', () => {
  const [succeeded, failed] = [jest.fn(), jest.fn()];
  const calls = () => [succeeded.mock.calls.length, failed.mock.calls.length];
  const refuse = () =>
    application.gateway.troubles.push({ path: 'iometric', mode: 'fail', status: 500, times: 1, ms: 0 });

  beforeEach(async () => {
    succeeded.mockReset();
    failed.mockReset();
    await signIn(KHALID);
  });

  test.each([
    ['that the phone is registered', () => generateRSAKeys({}, succeeded, failed), [1, 0]],
    ['that it isn’t', () => (refuse(), generateRSAKeys({}, succeeded, failed)), [0, 1]],
    [
      'nothing without a key',
      () => {
        jest.spyOn(biometrics, 'sign').mockRejectedValueOnce(new Error('No key'));
        generateRSAKeys({}, succeeded, failed);
      },
      [0, 0],
    ],
    ['that the phone was taken off', () => disableBiometric({}, succeeded, failed), [1, 0]],
    ['what the prompt has said', () => biometricPrompt(succeeded, undefined, failed), [1, 0]],
    [
      'of what it has thrown itself',
      () => {
        succeeded.mockImplementation(() => {
          throw new Error('Not now');
        });
        biometricPrompt(succeeded, undefined, failed);
      },
      [1, 1],
    ],
  ])('hears %s', async (_, begin, expected) => {
    begin();
    await advanceClock(1000);
    // Making a key takes real time.
    await waitFor(() => expect(calls()).toEqual(expected), { timeout: 60_000 });
  });

  test('signs somebody in by drawing the entry', async () => {
    await logoutProcess();
    const entry = () => createElement(BiometricPopUp, { navigation: { navigate }, referrerPage: 'home' });
    const { rerender } = await render(entry());
    await rerender(entry());
    await waitFor(() => expect(name()).toBe('Khalid Al Marri'));
    expect(application.sent.filter(line => line.includes('verifyBiometric'))).toHaveLength(1);
  });
});
