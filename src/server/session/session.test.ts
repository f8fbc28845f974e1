/*
 * Runs sign-ins, sign-outs and session expiries of the app against a simulated gateway, and
 * compares what is left in the store, on the phone, at the gateway and among the open screens. One
 * application is shared by the tests; before each of them a sign-out and a reset bring it back to
 * a guest without recorded requests. A test then signs in, ends the session by `logoutProcess`, by
 * an expiry or by signing in as someone else, and often signs in again to see what the next user
 * gets. Time is Jest's simulated clock, so delays pass when a test moves it on.
 */
import { waitFor } from '@testing-library/react-native';
import { File, Paths } from 'expo-file-system';
import { Alert } from 'react-native';
import type { MMKV } from 'react-native-mmkv';
import { SENTRY_LOG } from '@/base/constants/crashReports';
import { PRE_LOGIN_SCREEN } from '@/base/constants/screens';
import {
  AsyncStorageKey,
  getValueFromAsyncStorage,
  saveValueToAsyncStorage,
} from '@/base/helpers/deviceStorage';
import { delay, withTimeout } from '@/base/helpers/promises';
import { bindToSession } from '@/base/helpers/sessionBound';
import { navigationRef, openRoute } from '@/base/navigation/ref';
import { processValues } from '@/base/store/singletons/processValues';
import { UserManager } from '@/base/store/singletons/userManager';
import { sessionCreators } from '@/base/store/slices/session';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { persistor, store } from '@/base/store/store';
import { crashReports } from '@/platform/crashReports';
import { deviceEvents } from '@/platform/events';
import { closeHostedPage, showHostedPage } from '@/platform/payments/hostedPage';
import { push } from '@/platform/push';
import { checkEmailExist, clearAccessToken, getCountryFlagsData } from '@/server/network/account';
import { getCommonServiceData } from '@/server/network/commonService';
import { sendRequest } from '@/server/network/sendRequest';
import { refreshTokenOf } from '@/server/network/tokenSelectors';
import { enterCode, signIn, startApplication } from '../../../testing/application';
import { settleWithClock, advanceClock } from '../../../testing/clock';
import { openRouteNames, openRoutes } from '../../../testing/routes';
import { guestNavigationHandler } from './guestNavigation';
import { ensureGuestToken } from './guestToken';
import { setGuestLinkOpener } from './journeys';
import { logoutProcess } from './logout';
import { parkUnfinishedJourneys } from './parkedJourneys';
import { startSession } from './start';
import { completeLogin } from './usePostLogin';

/**
 * The storage files that the app creates. The prefix `mock` is required: Jest moves `jest.mock`
 * above the imports and only lets its factory use outer variables with such a name.
 */
const mockFiles: MMKV[] = [];
jest.mock('react-native-mmkv', () => {
  const actual = jest.requireActual('react-native-mmkv');
  const createMMKV = (options: object) => {
    mockFiles.push(actual.createMMKV(options));
    // The app gets the same object that the list holds, so `getStoredTexts` reads what the app
    // itself has written.
    return mockFiles.at(-1);
  };
  return { ...actual, createMMKV };
});

/**
 * Mobile numbers without the country code: the first one appears in the user's data as
 * '+971-501000007'.
 */
const KHALID = '501000007';
const MARIAM = '501000000';

let application: Awaited<ReturnType<typeof startApplication>>;

/**
 * Reads the store at each call, because a dispatch replaces the state and a value kept from before
 * would be outdated.
 */
const session = () => store.getState().app.AppReducer.userData;
/**
 * Part of a path is enough, so 'guestToken' also counts a line with 'v1/guestToken'. The count
 * starts at the end of `beforeEach`.
 */
const countRequests = (path: string) => application.sent.filter(line => line.includes(path)).length;

/** The texts that the next start of the app would find. */
const getStoredTexts = () => mockFiles.flatMap(file => file.getAllKeys().map(key => file.getString(key)));

/** All data of this phone as one text. */
async function getPhoneData() {
  // The persisted state is written with a delay. Without the flush, the files could still hold an
  // earlier state than the store.
  await persistor.flush();
  const values = await Promise.all(Object.values(AsyncStorageKey).map(getValueFromAsyncStorage));
  // Stored texts that are JSON themselves get their quotes escaped here, so search the result for
  // plain values without quotes.
  return JSON.stringify([
    store.getState(),
    processValues,
    UserManager.getInstance().values,
    getStoredTexts(),
    values,
  ]);
}

/** Moves the clock on, so that the access token has expired. */
const expireAccessToken = () => jest.setSystemTime(Date.now() + 60 * 60 * 1000);

beforeAll(async () => {
  application = await startApplication();
  // Connects an expired session to the forced sign-out. The tests that call `expireSession` and
  // wait for the sign-in screen depend on it.
  startSession();
});
beforeEach(async () => {
  await openRoutes(
    'TabBar',
    'LoginSSO',
    'PaymentScreen',
    'MyInsurance',
    'PackagesCheckoutScreen',
    'VelmoHealthProfile',
  );
  // Ends whatever session the previous test has left. The sign-out may send requests itself, so
  // the gateway and the list of requests are emptied after it, not before.
  await logoutProcess();
  application.gateway.reset();
  application.sent.length = 0;
});

// The second function of each row runs just before the sign-out. In the second row it removes the
// sessions at the gateway, so the phone has to be cleaned although the server no longer knows the
// user.
test.each([
  ['answered', () => {}],
  ['refused, because the session has ended', () => (application.gateway.state.sessions = {})],
])('the second user finds no data of the first one after a sign-out that is %s', async (_, prepare) => {
  const { gateway } = application;
  await saveValueToAsyncStorage(AsyncStorageKey.pushNotificationToken, 'push-1');
  await signIn(KHALID);
  const { userId } = store.getState().userReducer.loggedInUser;
  await sendRequest(getCommonServiceData, { params: { userId, address: true } });
  const home = {
    userName: 'Khalid',
    flatNumber: '12',
    cityName: 'Abu Dhabi',
    countryName: 'United Arab Emirates',
    latLong: '24.453884,54.377343',
  };
  // From here on, the first user's data is put into storage of different kinds: the preferences,
  // the session slice, a separate storage key and a file in the cache.
  store.dispatch(userPreferencesCreators.setEpharmacyUserAddress(home));
  store.dispatch(sessionCreators.setCachedPackageDetails({ patient: 'Khalid' }));
  store.dispatch(userPreferencesCreators.setPackageCheckoutRedirection({ patient: 'Khalid' }));
  await saveValueToAsyncStorage(AsyncStorageKey.securePointsData, 'Khalid');
  const openedFile = new File(Paths.cache, 'DocumentPicker', 'identity card.pdf');
  openedFile.create({ intermediates: true });
  const forgetPages = jest.fn(async () => {});
  // Installs a replacement for a native module, so that the test can see whether the sign-out
  // clears the data of web pages.
  Object.assign(globalThis.expo.modules, { WebsiteData: { clear: forgetPages } });
  // A method that is already spied on keeps its earlier calls, and the sign-out in `beforeEach`
  // may have added one. Clearing them makes the count below start here.
  const clearLockScreen = jest.spyOn(push, 'clear').mockClear();
  // The sign-in doesn't wait for the registration of the push token. Without this wait, the later
  // check for an empty list could pass because nothing had been registered yet.
  await waitFor(() => expect(gateway.state.pushTokens).toMatchObject({ 'phone-1': { userId } }));
  // Proves that the search finds the user's data while it is there; otherwise the empty results
  // below would mean nothing.
  expect(await getPhoneData()).toContain('Khalid');

  const { azureID } = session();
  // Collected before the sign-out, which removes the ids and the token from the store. The
  // coordinates are searched for in full: what may remain of 24.453884,54.377343 is the rounded
  // 24.45,54.38.
  const traces = [
    home.latLong,
    'Khalid',
    'Noura',
    userId,
    azureID,
    '+971-501000007',
    refreshTokenOf(store.getState()),
  ];
  prepare();
  await settleWithClock(logoutProcess());
  const afterLogout = await getPhoneData();
  // Comparing the list of found traces with an empty one makes a failure name the values that were
  // left behind.
  expect(traces.filter(trace => afterLogout.includes(trace))).toEqual([]);
  expect(openedFile.exists).toBe(false);
  expect(forgetPages).toHaveBeenCalledTimes(1);
  expect(clearLockScreen).toHaveBeenCalledTimes(1);
  expect(gateway.state.pushTokens).toEqual({});
  // The app still offers the same services for this area.
  expect(store.getState().userReducer.epharmacyUserAddress).toMatchObject({
    cityName: 'Abu Dhabi',
    latLong: '24.45,54.38',
  });

  await signIn(MARIAM);
  const withMariam = await getPhoneData();
  // Searches again, because a sign-in could bring back data that was set aside for the former
  // user. The next line makes sure that the second user's own data is part of the searched text.
  expect(traces.filter(trace => withMariam.includes(trace))).toEqual([]);
  expect(withMariam).toContain('Mariam');
});

describe('the tasks that a session has started', () => {
  /** Starts one task of each kind. `settled` gets the name of each task that settles. */
  function startTasks() {
    // Holds back both answers for 3 seconds, as long as the pause and the limit below. A session
    // that ends right after `startTasks` therefore ends while the tasks are still open.
    const trouble = { mode: 'late', status: 0, times: 1, ms: 3000 } as const;
    application.gateway.simulatedFailures = [
      { path: 'checkEmail', ...trouble },
      { path: 'v1/countries', ...trouble },
    ];
    const order = { _links: { payment: { href: 'https://payment.example' } } };
    // The promise inside `limit` never settles, so this task can only end by its time limit. The
    // payment page doesn't depend on the clock and ends when it is closed.
    const tasks = {
      answer: sendRequest(checkEmailExist, { params: { email: 'a@b.ae' } }),
      'answer for everyone': sendRequest(getCountryFlagsData),
      pause: delay(3000),
      limit: withTimeout(3000, new Promise(() => {})),
      'payment page': bindToSession(showHostedPage(order)),
    };
    const settled: string[] = [];
    for (const [name, promise] of Object.entries(tasks)) {
      const markSettled = () => void settled.push(name);
      // Passed twice, so that a rejection counts as settled just like an answer and doesn't
      // surface as an unhandled error.
      promise.then(markSettled, markSettled);
    }
    return { settled, all: Object.keys(tasks).sort() };
  }

  test('settle while the session lasts', async () => {
    await signIn(KHALID);
    const { settled, all } = startTasks();
    // 4 seconds are more than the 3 seconds of the slowest timed task. The payment page is then
    // closed by hand, and the names are sorted because their order doesn't matter.
    await advanceClock(4000);
    closeHostedPage();
    await advanceClock(0);
    expect(settled.sort()).toEqual(all);
  });

  // The last row does nothing to end the session: there, the sign-in of the next user has to do
  // it.
  test.each([
    ['a sign-out', () => logoutProcess()],
    [
      'the session has expired',
      async () => {
        expireSession();
        sendTenRequests();
        await waitForSignIn();
      },
    ],
    ['another user has signed in', async () => {}],
  ])('never settle after %s, even if the next user signs in immediately', async (_, endSession) => {
    await signIn(KHALID);
    const { settled } = startTasks();
    await endSession();
    await signIn(MARIAM);
    // Goes far beyond the 3 seconds, and the page is closed as well. Each task thus gets its
    // chance to settle, and an empty list means that it was really cut off.
    await advanceClock(10_000);
    closeHostedPage();
    await advanceClock(0);
    expect(settled).toEqual([]);
  });
});

test('the second user finds no data of the first one after signing in over the first session', async () => {
  await signIn(KHALID);
  const { userId } = store.getState().userReducer.loggedInUser;
  await sendRequest(getCommonServiceData, { params: { userId } });
  // There is no sign-out in between, so the sign-in itself has to remove the first user's data.
  await signIn(MARIAM);
  expect(await getPhoneData()).not.toContain('khalid');
});

describe('a sign-out', () => {
  test('that reaches the push service late doesn’t remove the next user’s push messages', async () => {
    const { gateway } = application;
    await saveValueToAsyncStorage(AsyncStorageKey.pushNotificationToken, 'push-1');
    await signIn(KHALID);
    await waitFor(() => expect(gateway.state.pushTokens).toHaveProperty('phone-1'));
    // Kept from before the spy is installed, because the replacement passes the requests on to it.
    const handleRequest = gateway.fetch;
    const delayedFetch = jest.spyOn(gateway, 'fetch').mockImplementation(async request => {
      if (request.url.includes('push-tokens')) {
        // Only the first request for push tokens is delayed. With the spy gone, the registration
        // of the next user reaches the gateway directly and overtakes it.
        delayedFetch.mockRestore();
        await new Promise(done => setTimeout(done, 20_000));
      }
      return handleRequest(request);
    });
    await settleWithClock(logoutProcess());
    await signIn(MARIAM);
    // More than the 20 seconds of the delay, so the late request has reached the gateway before
    // the entry of the phone is checked.
    await advanceClock(30_000);
    const { userId } = store.getState().userReducer.loggedInUser;
    expect(gateway.state.pushTokens).toMatchObject({ 'phone-1': { userId } });
  });

  test('that the server refuses changes nothing, and shows a message', async () => {
    await signIn(KHALID);
    const body = { errors: [{ display_message: 'Later, please' }] };
    const service = jest.spyOn(application.gateway, 'fetch');
    // Replaces a single answer; the requests after it reach the gateway again.
    service.mockResolvedValueOnce(Response.json(body, { status: 400 }));
    const failureCallbackFunction = jest.fn();
    await logoutProcess({ failureCallbackFunction });
    service.mockRestore();
    expect(failureCallbackFunction).toHaveBeenCalledTimes(1);
    const { dialogData, isFetching } = store.getState().app.CommonUIReducer;
    // The loading indicator must be gone, too: otherwise it would stay on top of the message.
    expect([dialogData.message, isFetching]).toEqual(['Later, please', false]);
    expect(refreshTokenOf(store.getState())).not.toBe('');
  });

  test('from a session that was ended elsewhere works like a successful one, and doesn’t open the sign-in', async () => {
    await signIn(KHALID);
    openRoute('PaymentScreen');
    application.gateway.state.sessions = {};
    const guestTokenSuccessCallback = jest.fn(() => void openRoute('MyInsurance'));
    await settleWithClock(logoutProcess({ guestTokenSuccessCallback }));
    await advanceClock(10_000);
    // One attempt to renew the tokens and one guest token: the refused request must not start the
    // handling of an expired session in addition to the sign-out.
    expect([countRequests('v1/refreshToken'), countRequests('v1/guestToken')]).toEqual([1, 1]);
    expect(guestTokenSuccessCallback).toHaveBeenCalledTimes(1);
    // An expired session would leave only 'LoginSSO' open. Here the payment page stays, with the
    // page of the callback above it.
    expect(openRouteNames()).toEqual(['PaymentScreen', 'MyInsurance']);
    const { dialogData, isFetching } = store.getState().app.CommonUIReducer;
    expect([dialogData.message, isFetching]).toEqual([undefined, false]);
  });

  test('after a long pause also ends the session at the server, with the tokens that were renewed for the request', async () => {
    await signIn(KHALID);
    expireAccessToken();
    await logoutProcess();
    expect(store.getState().userReducer.loggedInUser.userId).toBe('');
    // The expired token is renewed on the way, so the session that has to disappear here is the
    // renewed one.
    expect(application.gateway.state.sessions).toEqual({});
  });

  test('sends no request if the session has already ended', async () => {
    await signIn(KHALID);
    // Removes the tokens while the user's record is still in the store. The sign-out then has
    // nothing to end at the server, but still has to clear the record.
    store.dispatch(clearAccessToken());
    const guestTokenSuccessCallback = jest.fn();
    await logoutProcess({ guestTokenSuccessCallback });
    expect(countRequests('v1/logout')).toBe(0);
    // Comparing the whole list of calls checks both that the callback ran once and that it got the
    // same kind of result as after an answered request.
    expect(guestTokenSuccessCallback.mock.calls).toEqual([[{ status: 200, body: expect.anything() }]]);
    expect(store.getState().userReducer.loggedInUser.userId).toBe('');
  });
});

test('a page outside this repository returns a guest with the navigation of its own screen', () => {
  const navigation = { navigate: jest.fn(), reset: jest.fn() };
  // The handler has to use the navigation object that it is given and to pass the parameters on
  // unchanged.
  guestNavigationHandler(PRE_LOGIN_SCREEN.MOUNJARO, navigation, { from: 'home', step: 2 });
  expect(navigation.navigate).toHaveBeenCalledWith('MounjaroLanding', { from: 'home', step: 2 });
});

test('a sign-in is undone if the profiles of the account can’t be loaded', async () => {
  const alert = jest.spyOn(Alert, 'alert').mockImplementation(() => {});
  application.gateway.simulatedFailures.push({
    path: 'patient-service',
    mode: 'fail',
    status: 500,
    times: 1,
    ms: 0,
  });
  await expect(signIn(KHALID)).rejects.toThrow('Not signed in');
  expect(alert.mock.calls[0]!.slice(0, 2)).toEqual(['VelmoApp', 'Out of order']);
  expect(refreshTokenOf(store.getState())).toBe('');
});

test.each([
  ['arrives a moment later', 1, 'Khalid Al Marri', undefined],
  ['doesn’t arrive', 9, '', expect.stringMatching(/^We couldn’t find your record/)],
])('a sign-in whose patient record %s', async (_, times, name, expectedMessage) => {
  const alert = jest.spyOn(Alert, 'alert').mockImplementation(() => {});
  // The check below reads the first call, which would otherwise be one from an earlier test.
  alert.mockClear();
  const originalFetch = application.gateway.fetch;
  let requestCount = 0;
  const service = jest.spyOn(application.gateway, 'fetch').mockImplementation(async request => {
    const isProfileRequest = request.url.includes('patient-service') && request.method === 'GET';
    // The counter only rises for profile requests, because `&&` skips it for others. With `times`
    // 1, the first request finds no record and the second one the real answer; with 9, the sign-in
    // gives up before it gets a real one.
    return isProfileRequest && requestCount++ < times ? Response.json({ entry: [] }) : originalFetch(request);
  });
  const token = (await enterCode(KHALID)).token!;
  await settleWithClock(completeLogin({ access_token: token.accessToken, tokenData: token }));
  service.mockRestore();
  expect(store.getState().userReducer.loggedInUser.name).toBe(name);
  // Exactly one of the two may happen: `[undefined, true]` for a sign-in without a message, or the
  // message and `false` for one that was undone.
  expect([alert.mock.calls[0]?.[1], !!refreshTokenOf(store.getState())]).toEqual([
    expectedMessage,
    !expectedMessage,
  ]);
});

test('a sign-in without a network shows a message', async () => {
  const alert = jest.spyOn(Alert, 'alert').mockImplementation(() => {});
  alert.mockClear();
  const token = (await enterCode(KHALID)).token!;
  // The code is entered before this, as that step needs the network. The connection returns before
  // the check, so that a failure doesn't leave the following tests offline.
  application.setOnline(false);
  await settleWithClock(completeLogin({ access_token: token.accessToken, tokenData: token }));
  application.setOnline(true);
  expect(alert.mock.calls[0]![1]).toMatch(/^(You’re offline|No answer)/);
});

test('a sign-out during a sign-in ends the sign-in', async () => {
  const token = (await enterCode(KHALID)).token!;
  application.gateway.simulatedFailures.push({
    path: 'patient-service',
    mode: 'late',
    status: 0,
    times: 1,
    ms: 100,
  });
  const login = completeLogin({ access_token: token.accessToken, tokenData: token });
  // Waits until the sign-in has asked for the profiles. Their answer is 100 ms late, so the
  // sign-out falls between request and answer.
  await waitFor(() => expect(countRequests('patient-service')).toBe(1));
  await logoutProcess();
  await settleWithClock(login);
  expect(store.getState().userReducer.loggedInUser.userId).toBe('');
  expect(session().isGuestUser).toBe(true);
});

test('a guest token that arrives after a quick sign-in doesn’t make the user a guest again', async () => {
  application.gateway.simulatedFailures.push({
    path: 'guestToken',
    mode: 'late',
    status: 0,
    times: 1,
    ms: 5000,
  });
  // Starts as a guest and isn't awaited: the answer needs 5 seconds and arrives when the user has
  // already signed in.
  const tokenRequest = ensureGuestToken({ renew: true });
  await signIn(KHALID);
  await settleWithClock(tokenRequest);
  expect(session()).toMatchObject({ isLoggedinUser: true, isGuestUser: false });
});

test('renewed tokens are stored on the phone immediately, because the old ones are no longer valid', async () => {
  await signIn(KHALID);
  const oldToken = refreshTokenOf(store.getState());
  expireAccessToken();
  await sendRequest(checkEmailExist, { params: { email: 'a@b.ae' } });
  const newToken = refreshTokenOf(store.getState());
  // Unlike `getPhoneData`, this test doesn't flush the persisted state: the new token has to be in
  // the files without that.
  expect(newToken).not.toBe(oldToken);
  // The token is stored only once.
  expect(getStoredTexts().join().split(newToken)).toHaveLength(2);
  // Splitting at the token gives one part more than there are copies, so 2 parts stand for one
  // copy and 3 would stand for two.
  expect(JSON.stringify(store.getState()).split(newToken)).toHaveLength(2);
});

const waitForSignIn = () => waitFor(() => expect(openRouteNames()).toEqual(['LoginSSO']), { timeout: 5000 });

/** Ends the session at the server, too. */
function expireSession() {
  // Both steps are needed. The expired access token makes the app renew its tokens, and the
  // renewal fails because the gateway has lost the session. With the clock alone, the tokens would
  // simply be renewed.
  application.gateway.state.sessions = {};
  expireAccessToken();
}

function sendTenRequests() {
  const params = { userId: store.getState().userReducer.loggedInUser.userId };
  // Not awaited, because the requests of an ended session may never settle. Sent together, they
  // report the same expiry several times.
  for (let index = 0; index < 10; index += 1) void sendRequest(getCommonServiceData, { params });
}

describe('an expired session', () => {
  test.each([
    ['with all answers', []],
    ['without a guest token', [{ path: 'guestToken', mode: 'fail' }]],
    ['with a guest token that never arrives', [{ path: 'guestToken', mode: 'hang' }]],
  ] as const)(
    'ends once and opens the sign-in, despite ten requests, an open sheet and an open payment: %s',
    async (_, failures) => {
      await signIn(KHALID);
      openRoute('PaymentScreen');
      UserManager.getInstance().setBottomModalState(true);
      const onCloseSheets = jest.fn();
      const removeListener = deviceEvents.on('CloseAllModals', onCloseSheets);
      application.gateway.simulatedFailures = failures.map(trouble => ({
        ...trouble,
        times: 1,
        status: 500,
        ms: 0,
      }));
      expireSession();
      sendTenRequests();
      await waitForSignIn();
      // Ten requests fail, but the sheets are closed once and one guest token is requested.
      expect(onCloseSheets).toHaveBeenCalledTimes(1);
      expect(countRequests('guestToken')).toBe(1);
      expect(session()).toMatchObject({ isLoggedinUser: false, azureID: '' });
      expect(store.getState().userReducer.loggedInUser.userId).toBe('');
      removeListener();

      // The next session ends in the same way, so the first one has left nothing running.
      await advanceClock(8000);
      await signIn(KHALID);
      // The payment page was open when the session expired, so the same user returns to it, and
      // the sign-in screen is gone.
      expect(openRouteNames()).toEqual(['TabBar', 'PaymentScreen']);
      expireSession();
      sendTenRequests();
      await waitForSignIn();
    },
  );

  test('ends the user’s push messages on this phone', async () => {
    const { gateway } = application;
    await saveValueToAsyncStorage(AsyncStorageKey.pushNotificationToken, 'push-1');
    await signIn(KHALID);
    await waitFor(() => expect(gateway.state.pushTokens).toHaveProperty('phone-1'));
    expireSession();
    sendTenRequests();
    await waitFor(() => expect(gateway.state.pushTokens).toEqual({}));
  });

  test.each([true, false])(
    'is reported with the information whether it has ended at the start: %s',
    async isAtStart => {
      const reportMessage = jest.spyOn(crashReports, 'message').mockClear();
      await signIn(KHALID);
      // An unfinished splash screen stands for the start of the app. The expected value is
      // `isAtStart` itself, so the second run checks that the message is absent.
      UserManager.getInstance().setSplashProcessed(!isAtStart);
      expireSession();
      sendTenRequests();
      await waitForSignIn();
      expect(reportMessage.mock.calls.some(([message]) => message === SENTRY_LOG.CLEAR_TOKEN_SPLASH)).toBe(
        isAtStart,
      );
    },
  );

  test.each([
    ['the same user', KHALID, [{ uri: 'file:///prescription.jpg' }]],
    ['no other user', MARIAM, []],
  ])('keeps the unfinished order for %s', async (_, nextUser, expected) => {
    const getDocuments = () => store.getState().userReducer.uploadDocument;
    await signIn(KHALID);
    store.dispatch(userPreferencesCreators.setUploadDocument([{ uri: 'file:///prescription.jpg' }]));
    expireSession();
    sendTenRequests();
    await waitForSignIn();
    // The order leaves the store with the session, and the check after the next sign-in shows who
    // gets it back.
    expect(getDocuments()).toEqual([]);
    await signIn(nextUser);
    expect(getDocuments()).toEqual(expected);
  });
});

describe('a journey that a guest has started continues once after the sign-in', () => {
  const startPackageCheckout = (selectedOption: string) =>
    userPreferencesCreators.setPackageCheckoutRedirection({
      page: 'CareviaPackageCheckout',
      payload: { packageId: '7', payloadWithFilledValues: { selectedOption } },
    });
  const startFromPage = (name: string) => userPreferencesCreators.setPreLoginCache({ page: name });

  test.each([
    ['from a page', startFromPage('MyInsurance'), ['TabBar', 'MyInsurance'], []],
    ['from a page that can’t be opened again', startFromPage('MyPackages'), ['TabBar'], []],
    ['from a package', startPackageCheckout('home'), ['TabBar', 'PackagesCheckoutScreen'], []],
    ['from a package at a clinic', startPackageCheckout('clinic'), ['TabBar', 'PackagesCheckoutScreen'], []],
    [
      'from a package at a clinic, with the user’s incomplete profile above the checkout',
      startPackageCheckout('clinic'),
      ['TabBar', 'PackagesCheckoutScreen', 'VelmoHealthProfile'],
      [{ url: 'status', valueString: 'Incomplete' }],
    ],
  ])('%s', async (_, journey, expected, status) => {
    // The key of this patient is built from 971, the number in `KHALID` and a 0. The change lasts
    // until the gateway is reset before the next test.
    const holder = application.gateway.state.patients['9715010000070']!;
    holder.extension = [...status, ...holder.extension!];
    store.dispatch(journey);
    navigationRef.navigate('LoginSSO');
    await signIn(KHALID);
    await waitFor(() => expect(openRouteNames()).toEqual(expected));
    // The pages are compared again a second later, to notice a journey that opens its page twice
    // or something that covers it afterwards.
    await advanceClock(1000);
    expect(openRouteNames()).toEqual(expected);

    // The journey doesn't continue a second time.
    navigationRef.reset({ index: 0, routes: [{ name: 'TabBar' }] });
    // A journey that was still stored would open its page again at this second sign-in.
    expireSession();
    sendTenRequests();
    await waitForSignIn();
    await signIn(KHALID);
    await advanceClock(1000);
    expect(openRouteNames()).toEqual(['TabBar']);
  });

  test.each([
    ['a minute', 1, ['TabBar', 'MyInsurance']],
    ['a day, which is too late', 24 * 60, ['TabBar']],
  ])('after the app was closed for %s', async (_, minutes, expected) => {
    store.dispatch(startFromPage('MyInsurance'));
    // The journey ages before it is parked. For the second row, 24 * 60 minutes are 86,400,000 ms,
    // and only the home screen opens.
    jest.setSystemTime(Date.now() + minutes * 60_000);
    parkUnfinishedJourneys();
    navigationRef.navigate('LoginSSO');
    await signIn(KHALID);
    await advanceClock(1000);
    expect(openRouteNames()).toEqual(expected);
  });

  test('from the link of a push message', async () => {
    const open = jest.fn();
    setGuestLinkOpener(open);
    const link = { link: 'pellio://core/myProfile' };
    UserManager.getInstance().setGuestDeeplinkData(link);
    await signIn(KHALID);
    expect(open.mock.calls).toEqual([[link]]);
    // The link itself is gone after its use, so another sign-in has nothing left to open.
    expect(UserManager.getInstance().getGuestDeeplinkData()).toEqual({ hasNavigated: true });
  });
});
