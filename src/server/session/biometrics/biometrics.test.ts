/*
 * Takes a phone through registration, sign-in by finger and removal, against an application whose
 * gateway can be told to fail. Before each test a user signs in, registers the phone and signs out
 * again, so a test starts as a guest with a valid key. The tests then press the login and look at
 * three places: the screen that `navigate` was asked for, the user in the store and what the phone
 * has stored. The last group calls the callback versions for outside pages, and signs in again
 * first.
 */
import { render, waitFor } from '@testing-library/react-native';
import { createElement } from 'react';
import {
  AsyncStorageKey,
  getValueFromAsyncStorage,
  saveValueToAsyncStorage,
} from '@/base/helpers/deviceStorage';
import { fetchFlagsFor } from '@/base/helpers/flags';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { store } from '@/base/store/store';
import { forgetRecordedEvents, recordedEvents } from '@/platform/analytics/createAnalyticsService';
import { biometrics } from '@/platform/biometrics';
import { device } from '@/platform/device';
import { signIn, startApplication } from '../../../../testing/application';
import { advanceClock } from '../../../../testing/clock';
import { openRoutes } from '../../../../testing/routes';
import { logoutProcess } from '../logout';
import { BiometricPopUp, signInWithBiometrics, type BiometricSignInOptions } from './BiometricPopUp';
import { biometricPrompt, disableBiometric, generateRSAKeys } from './outside';
import { removeOldRegistration, getBiometricCreds, registerPhone, unregisterPhone } from './registration';

// The browser's version creates real keys, and its question is answered here.
jest.mock('@/platform/biometrics', () => jest.requireActual('@/platform/biometrics/index.web'));
Object.assign(globalThis, { localStorage: { getItem: () => 'on' }, confirm: () => true });

const KHALID = '501000007';
const MARIAM = '501000000';

/**
 * One application serves all tests, so `beforeEach` has to reset its gateway and empty its list of
 * requests.
 */
let application: Awaited<ReturnType<typeof startApplication>>;
const navigate = jest.fn();

const getUserName = () => store.getState().userReducer.loggedInUser.name;

/**
 * `isReported` is unset here, so this path reports the start of the sign-in itself, unlike the
 * component `BiometricPopUp`.
 */
const pressLogin = (options: Partial<BiometricSignInOptions> = {}) =>
  signInWithBiometrics({ navigation: { navigate }, referrerPage: 'home', ...options });

beforeAll(async () => {
  application = await startApplication();
  // Without its flag the biometric sign-in gives up before the prompt, and the login screens would
  // open in every case.
  await fetchFlagsFor('phone-1', 'AE');
});
beforeEach(async () => {
  await openRoutes('TabBar', 'LoginSSO');
  await logoutProcess();
  application.gateway.reset();
  // `registerKey` takes the user from the store, so the phone can only be registered between a
  // sign-in and the sign-out.
  await signIn(KHALID);
  await registerPhone();
  await logoutProcess();
  // Cleared last, so that calls and requests of the preparation don't count in a test.
  navigate.mockReset();
  application.sent.length = 0;
});

test('a registered phone signs its owner in after a sign-out, until the registration is removed', async () => {
  await pressLogin();
  // `completeLogin` isn't awaited by the sign-in, so the user may appear in the store only after
  // `pressLogin` has resolved.
  await waitFor(() => expect(getUserName()).toBe('Khalid Al Marri'));
  expect(await getValueFromAsyncStorage(AsyncStorageKey.loginType)).toBe('biometric');
  expect(navigate).not.toHaveBeenCalled();

  await unregisterPhone();
  expect(application.gateway.state.devices).toEqual({});
  await logoutProcess();
  // The stored status is now 'false' instead of 'true', so the login screens open without a
  // prompt.
  await pressLogin();
  expect(navigate).toHaveBeenCalledWith('LoginSSO', expect.objectContaining({ referrerPage: 'home' }));
});

test('removing the registration deletes the key, even if the service fails', async () => {
  await signIn(KHALID);
  application.gateway.simulatedFailures.push({ path: 'disable', mode: 'fail', status: 500, times: 1, ms: 0 });
  // The key is deleted before the request, so the rejection can't keep it on the phone.
  await expect(unregisterPhone()).rejects.toMatchObject({ errorCode: 500 });
  expect(await getBiometricCreds()).toMatchObject({ signature: null, pubkey: null });
});

test('a signature that the service refuses is deleted, but it stays if the service doesn’t answer', async () => {
  const { simulatedFailures, state } = application.gateway;
  const status = () => getValueFromAsyncStorage(AsyncStorageKey.biometricStatus);
  // A 503 counts as transient, so `sendSignature` returns false but leaves the registration for
  // the next attempt.
  simulatedFailures.push({ path: 'verifyBiometric', mode: 'fail', status: 503, times: 1, ms: 0 });
  await pressLogin();
  expect(await status()).toBe('true');
  // The service now holds the public key of another pair, so the signature kept on the phone no
  // longer matches and is refused.
  state.devices['phone-1']!.publicKey = (await biometrics.sign('phone-1')).publicKey;
  await pressLogin();
  expect([await status(), getUserName()]).toEqual([null, '']);
  // Once for the 503 and once for the refusal: both lead to the login screens.
  expect(navigate).toHaveBeenCalledTimes(2);
});

test('a failed sign-in is reported with the page that started it, and the page’s own report stays', async () => {
  const initiationSource = 'banner';
  store.dispatch(userPreferencesCreators.setGAInitiationSource({ initiationSource }));
  application.gateway.simulatedFailures.push({
    path: 'verifyBiometric',
    mode: 'fail',
    status: 503,
    times: 1,
    ms: 0,
  });
  // Drops the events of the preparation, as the whole list is compared below.
  forgetRecordedEvents();
  await render(
    createElement(BiometricPopUp, { navigation: { navigate }, referrerPage: 'home', source: 'more menu' }),
  );
  // The failure is reported before the other sign-in opens, so its event exists by now.
  await waitFor(() => expect(navigate).toHaveBeenCalled());
  expect(recordedEvents('appAnalytics').map(({ args }) => args)).toEqual([
    ['login_fail', expect.objectContaining({ initiation_source: 'home' })],
  ]);
  expect(store.getState().userReducer.gaInitiationSource).toEqual({ initiationSource });
});

test('adding a finger ends the registration, and the next sign-in offers it again', async () => {
  // The phone then has no readable signature any more.
  await biometrics.forget();
  // The prompt succeeds but yields no text. `getBiometricCreds` then forgets the registration, and
  // no signature is sent.
  await pressLogin();
  expect(navigate).toHaveBeenCalledTimes(1);
  expect(await getValueFromAsyncStorage(AsyncStorageKey.biometricStatus)).toBeNull();
});

test('a signature that an earlier version stored without protection is deleted with its registration', async () => {
  // Does nothing yet: without a value under the old key the current registration has to survive.
  await removeOldRegistration();
  expect(await getBiometricCreds()).toMatchObject({ signature: expect.any(String) });
  await saveValueToAsyncStorage(AsyncStorageKey.signature, 'open');
  await removeOldRegistration();
  expect(await getValueFromAsyncStorage(AsyncStorageKey.signature)).toBeNull();
  expect(await getValueFromAsyncStorage(AsyncStorageKey.biometricStatus)).toBeNull();
  expect(await getBiometricCreds()).toMatchObject({ signature: null });
});

test('the registration of one user is deleted when another one signs in', async () => {
  // The hash of the previous user outlives the sign-out, which is how this sign-in notices the
  // change of user.
  await signIn(MARIAM);
  await logoutProcess();
  expect(await getBiometricCreds()).toMatchObject({ signature: null, pubkey: null });
  await pressLogin();
  expect(navigate).toHaveBeenCalledTimes(1);
  expect(getUserName()).toBe('');
});

const setPreLoginCache = jest.fn();
/**
 * Both fields are needed: without `followCustomRedirection` the custom screen is ignored.
 */
const otherSignIn = { followCustomRedirection: true, customNavigation: 'GuestCheckout' };

// Each row expects the last opened screen and the calls of `setPreLoginCache`. In the third,
// 'timeout' isn't a cancellation and there is no other sign-in, so the page is reset and no screen
// opens.
test.each([
  ['the cancel button', '13', { setPreLoginCache }, ['LoginSSO', []]],
  ['the cancel button on a page with another sign-in', '13', otherSignIn, ['GuestCheckout', []]],
  ['another end of the prompt', 'timeout', { setPreLoginCache }, [undefined, [[{ page: '' }]]]],
  ['another end of the prompt, without a page to reset', 'timeout', {}, ['LoginSSO', []]],
])('on Android %s opens the screen that the page has chosen', async (_, errorCode, options, expected) => {
  // Interrupted prompts are told apart from cancelled ones on Android alone.
  device.platform = 'android';
  setPreLoginCache.mockReset();
  jest.spyOn(biometrics, 'read').mockResolvedValueOnce({ success: false, errorCode });
  await pressLogin(options);
  expect([navigate.mock.lastCall?.[0], setPreLoginCache.mock.calls]).toEqual(expected);
});

describe('a page outside this repository', () => {
  const [onSuccess, onFailure] = [jest.fn(), jest.fn()];
  const countCalls = () => [onSuccess.mock.calls.length, onFailure.mock.calls.length];
  // Has to be called inside a test: the table below is built before `beforeAll` has set
  // `application`.
  const failNextRequest = () =>
    application.gateway.simulatedFailures.push({
      path: 'iometric',
      mode: 'fail',
      status: 500,
      times: 1,
      ms: 0,
    });

  // Runs after the outer `beforeEach`, which ends signed out. The reset also removes the throwing
  // callback that a row installs.
  beforeEach(async () => {
    onSuccess.mockReset();
    onFailure.mockReset();
    await signIn(KHALID);
  });

  test.each([
    ['that the phone is registered', () => generateRSAKeys({}, onSuccess, onFailure), [1, 0]],
    [
      'that the phone isn’t registered',
      () => (failNextRequest(), generateRSAKeys({}, onSuccess, onFailure)),
      [0, 1],
    ],
    [
      'nothing without a key',
      () => {
        // `generateRSAKeys` swallows a failure to create the key, so neither callback hears of it.
        jest.spyOn(biometrics, 'sign').mockRejectedValueOnce(new Error('No key'));
        generateRSAKeys({}, onSuccess, onFailure);
      },
      [0, 0],
    ],
    ['that the registration was removed', () => disableBiometric({}, onSuccess, onFailure), [1, 0]],
    ['the result of the prompt', () => biometricPrompt(onSuccess, undefined, onFailure), [1, 0]],
    [
      'about an error of its own callback',
      () => {
        // `biometricPrompt` catches after its `then`, so an error thrown by the success callback
        // reaches `onFailure` too: one call each.
        onSuccess.mockImplementation(() => {
          throw new Error('Not now');
        });
        biometricPrompt(onSuccess, undefined, onFailure);
      },
      [1, 1],
    ],
  ])('is told %s', async (_, callFunction, expected) => {
    // A row that spies on `sign` again gets this same spy, so its results are awaited below as
    // well.
    const sign = jest.spyOn(biometrics, 'sign');
    callFunction();
    await advanceClock(1000);
    // Creating a key takes real time, which fake timers don't advance.
    await Promise.allSettled(sign.mock.results.map(({ value }) => value));
    // Expecting [0, 0] passes at the first look, so it's the waiting above that gives an unwanted
    // callback time to arrive.
    await waitFor(() => expect(countCalls()).toEqual(expected));
  });

  test('signs a user in by rendering the component', async () => {
    await logoutProcess();
    const entry = () => createElement(BiometricPopUp, { navigation: { navigate }, referrerPage: 'home' });
    const { rerender } = await render(entry());
    // The new element brings a new props object, but the effect has no dependencies, so a second
    // request must not follow.
    await rerender(entry());
    await waitFor(() => expect(getUserName()).toBe('Khalid Al Marri'));
    expect(application.sent.filter(line => line.includes('verifyBiometric'))).toHaveLength(1);
  });
});
