import { waitFor } from '@testing-library/react-native';
import { File, Paths } from 'expo-file-system';
import { Alert } from 'react-native';
import type { MMKV } from 'react-native-mmkv';
import { enterCode, signIn, startApplication } from '../../../testing/application';
import { settleWithClock, advanceClock } from '../../../testing/clock';
import { openNow, openRoutes } from '../../../testing/routes';
import { checkEmailExist, clearAccessToken, getCountryFlagsData } from '@/server/network/account';
import { getCommonServiceData } from '@/server/network/commonService';
import { refreshTokenOf } from '@/server/network/tokenSelectors';
import { sendRequest } from '@/server/network/wrapper';
import { navigationRef, openRoute } from '@/base/navigation/ref';
import { persistor, store } from '@/base/store/handle';
import { processValues } from '@/base/store/singletons/processValues';
import { UserManager } from '@/base/store/singletons/userManager';
import { sessionCreators } from '@/base/store/slices/session';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { SENTRY_LOG } from '@/base/constants/crashReports';
import { PRE_LOGIN_SCREEN } from '@/base/constants/screens';
import {
  AsyncStorageKey,
  getValueFromAsyncStorage,
  saveValueToAsyncStorage,
} from '@/base/helpers/deviceStorage';
import { delay, withTimeout } from '@/base/helpers/promises';
import { bindToSession } from '@/base/helpers/sessionBound';
import { crashReports } from '@/platform/crashReports';
import { deviceEvents } from '@/platform/events';
import { closeHostedPage, showHostedPage } from '@/platform/payments/hostedPage';
import { push } from '@/platform/push';
import { guestNavigationHandler } from './guestNavigation';
import { ensureGuestToken } from './guestToken';
import { logoutProcess } from './logout';
import { setGuestLinkOpener } from './journeys';
import { startSession } from './start';
import { completeLogin } from './usePostLogin';

const mockFiles: MMKV[] = [];
jest.mock('react-native-mmkv', () => {
  const actual = jest.requireActual('react-native-mmkv');
  const createMMKV = (options: object) => {
    mockFiles.push(actual.createMMKV(options));
    return mockFiles.at(-1);
  };
  return { ...actual, createMMKV };
});

const KHALID = '501000007';
const MARIAM = '501000000';

let application: Awaited<ReturnType<typeof startApplication>>;

const session = () => store.getState().app.AppReducer.userData;
const requests = (path: string) => application.sent.filter(line => line.includes(path)).length;

/** What the next start would find. */
const inFiles = () => mockFiles.flatMap(file => file.getAllKeys().map(key => file.getString(key)));

/** Everything that this phone holds, as one text. */
async function onThePhone() {
  await persistor.flush();
  const values = await Promise.all(Object.values(AsyncStorageKey).map(getValueFromAsyncStorage));
  return JSON.stringify([
    store.getState(),
    processValues,
    UserManager.getInstance().values,
    inFiles(),
    values,
  ]);
}

/** The access token is too old. */
const outlive = () => jest.setSystemTime(Date.now() + 60 * 60 * 1000);

beforeAll(async () => {
  application = await startApplication();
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
  await logoutProcess();
  application.gateway.reset();
  application.sent.length = 0;
});

test.each([
  ['answered', () => {}],
  ['refused, since the session is over', () => (application.gateway.state.sessions = {})],
])('nothing of the first person is left for the second after a logout that is %s', async (_, change) => {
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
  store.dispatch(userPreferencesCreators.setEpharmacyUserAddress(home));
  store.dispatch(sessionCreators.setCachedPackageDetails({ patient: 'Khalid' }));
  store.dispatch(userPreferencesCreators.setPackageCheckoutRedirection({ patient: 'Khalid' }));
  await saveValueToAsyncStorage(AsyncStorageKey.securePointsData, 'Khalid');
  const opened = new File(Paths.cache, 'DocumentPicker', 'identity card.pdf');
  opened.create({ intermediates: true });
  const forgetPages = jest.fn(async () => {});
  Object.assign(globalThis.expo.modules, { WebsiteData: { clear: forgetPages } });
  const clearLockScreen = jest.spyOn(push, 'clear').mockClear();
  await waitFor(() => expect(gateway.state.pushTokens).toMatchObject({ 'phone-1': { userId } }));
  expect(await onThePhone()).toContain('Khalid');

  const { azureID } = session();
  const traces = [
    home.latLong,
    'Khalid',
    'Noura',
    userId,
    azureID,
    '+971-501000007',
    refreshTokenOf(store.getState()),
  ];
  change();
  await settleWithClock(logoutProcess());
  const afterLogout = await onThePhone();
  expect(traces.filter(trace => afterLogout.includes(trace))).toEqual([]);
  expect(opened.exists).toBe(false);
  expect(forgetPages).toHaveBeenCalledTimes(1);
  expect(clearLockScreen).toHaveBeenCalledTimes(1);
  expect(gateway.state.pushTokens).toEqual({});
  // What can be brought there is still on offer.
  expect(store.getState().userReducer.epharmacyUserAddress).toMatchObject({
    cityName: 'Abu Dhabi',
    latLong: '24.45,54.38',
  });

  await signIn(MARIAM);
  const withMariam = await onThePhone();
  expect(traces.filter(trace => withMariam.includes(trace))).toEqual([]);
  expect(withMariam).toContain('Mariam');
});

describe('what a session has begun', () => {
  /** All ways in which something waits, and what has come of them. */
  function begin() {
    const trouble = { mode: 'late', status: 0, times: 1, ms: 3000 } as const;
    application.gateway.troubles = [
      { path: 'checkEmail', ...trouble },
      { path: 'v1/countries', ...trouble },
    ];
    const order = { _links: { payment: { href: 'https://payment.example' } } };
    const begun = {
      answer: sendRequest(checkEmailExist, { params: { email: 'a@b.ae' } }),
      'answer for everyone': sendRequest(getCountryFlagsData),
      pause: delay(3000),
      limit: withTimeout(3000, new Promise(() => {})),
      'payment page': bindToSession(showHostedPage(order)),
    };
    const arrived: string[] = [];
    for (const [name, promise] of Object.entries(begun)) {
      const note = () => void arrived.push(name);
      promise.then(note, note);
    }
    return { arrived, all: Object.keys(begun).sort() };
  }

  test('arrives while it lasts', async () => {
    await signIn(KHALID);
    const { arrived, all } = begin();
    await advanceClock(4000);
    closeHostedPage();
    await advanceClock(0);
    expect(arrived.sort()).toEqual(all);
  });

  test.each([
    ['a logout', () => logoutProcess()],
    [
      'its expiry',
      async () => {
        expire();
        askTenTimes();
        await atSignIn();
      },
    ],
    ['another sign-in over it', async () => {}],
  ])('ends with it, though the next person is there at once: after %s', async (_, end) => {
    await signIn(KHALID);
    const { arrived } = begin();
    await end();
    await signIn(MARIAM);
    await advanceClock(10_000);
    closeHostedPage();
    await advanceClock(0);
    expect(arrived).toEqual([]);
  });
});

test('nothing is left either when the second signs in over the first', async () => {
  await signIn(KHALID);
  const { userId } = store.getState().userReducer.loggedInUser;
  await sendRequest(getCommonServiceData, { params: { userId } });
  await signIn(MARIAM);
  expect(await onThePhone()).not.toContain('khalid');
});

describe('a logout', () => {
  test('of which the push service hears late takes nothing from the next person', async () => {
    const { gateway } = application;
    await saveValueToAsyncStorage(AsyncStorageKey.pushNotificationToken, 'push-1');
    await signIn(KHALID);
    await waitFor(() => expect(gateway.state.pushTokens).toHaveProperty('phone-1'));
    const arrive = gateway.fetch;
    const onItsWay = jest.spyOn(gateway, 'fetch').mockImplementation(async request => {
      if (request.url.includes('push-tokens')) {
        onItsWay.mockRestore();
        await new Promise(arrived => setTimeout(arrived, 20_000));
      }
      return arrive(request);
    });
    await settleWithClock(logoutProcess());
    await signIn(MARIAM);
    await advanceClock(30_000);
    const { userId } = store.getState().userReducer.loggedInUser;
    expect(gateway.state.pushTokens).toMatchObject({ 'phone-1': { userId } });
  });

  test('that the server refuses leaves everything as it was, and says so', async () => {
    await signIn(KHALID);
    const body = { errors: [{ display_message: 'Later, please' }] };
    const service = jest.spyOn(application.gateway, 'fetch');
    service.mockResolvedValueOnce(Response.json(body, { status: 400 }));
    const failureCallbackFunction = jest.fn();
    await logoutProcess({ failureCallbackFunction });
    service.mockRestore();
    expect(failureCallbackFunction).toHaveBeenCalledTimes(1);
    const { dialogData, isFetching } = store.getState().app.CommonUIReducer;
    expect([dialogData.message, isFetching]).toEqual(['Later, please', false]);
    expect(refreshTokenOf(store.getState())).not.toBe('');
  });

  test('of a session that was ended elsewhere leads out as its answer would, and not to the sign-in', async () => {
    await signIn(KHALID);
    openRoute('PaymentScreen');
    application.gateway.state.sessions = {};
    const guestTokenSuccessCallback = jest.fn(() => void openRoute('MyInsurance'));
    await settleWithClock(logoutProcess({ guestTokenSuccessCallback }));
    await advanceClock(10_000);
    expect([requests('v1/refreshToken'), requests('v1/guestToken')]).toEqual([1, 1]);
    expect(guestTokenSuccessCallback).toHaveBeenCalledTimes(1);
    expect(openNow()).toEqual(['PaymentScreen', 'MyInsurance']);
    const { dialogData, isFetching } = store.getState().app.CommonUIReducer;
    expect([dialogData.message, isFetching]).toEqual([undefined, false]);
  });

  test('after a pause ends the session at the server too, with the token that the way there has renewed', async () => {
    await signIn(KHALID);
    outlive();
    await logoutProcess();
    expect(store.getState().userReducer.loggedInUser.userId).toBe('');
    expect(application.gateway.state.sessions).toEqual({});
  });

  test('needs no server once it has ended the session', async () => {
    await signIn(KHALID);
    store.dispatch(clearAccessToken());
    const guestTokenSuccessCallback = jest.fn();
    await logoutProcess({ guestTokenSuccessCallback });
    expect(requests('v1/logout')).toBe(0);
    expect(guestTokenSuccessCallback.mock.calls).toEqual([[{ status: 200, body: expect.anything() }]]);
    expect(store.getState().userReducer.loggedInUser.userId).toBe('');
  });
});

test('a page from outside leads a guest back with the navigation of its own screen', () => {
  const navigation = { navigate: jest.fn(), reset: jest.fn() };
  guestNavigationHandler(PRE_LOGIN_SCREEN.MOUNJARO, navigation, { from: 'home', step: 2 });
  expect(navigation.navigate).toHaveBeenCalledWith('MounjaroLanding', { from: 'home', step: 2 });
});

test('a sign-in without an answer about its profiles is undone', async () => {
  const alert = jest.spyOn(Alert, 'alert').mockImplementation(() => {});
  application.gateway.troubles.push({ path: 'patient-service', mode: 'fail', status: 500, times: 1, ms: 0 });
  await expect(signIn(KHALID)).rejects.toThrow('Not signed in');
  expect(alert.mock.calls[0]!.slice(0, 2)).toEqual(['VelmoApp', 'Out of order']);
  expect(refreshTokenOf(store.getState())).toBe('');
});

test.each([
  ['comes a moment later', 1, 'Khalid Al Marri', undefined],
  ['doesn’t come', 9, '', expect.stringMatching(/^We couldn’t find your record/)],
])('a sign-in whose record %s', async (_, times, name, told) => {
  const alert = jest.spyOn(Alert, 'alert').mockImplementation(() => {});
  alert.mockClear();
  const real = application.gateway.fetch;
  let asked = 0;
  const service = jest.spyOn(application.gateway, 'fetch').mockImplementation(async request => {
    const isAboutThem = request.url.includes('patient-service') && request.method === 'GET';
    return isAboutThem && asked++ < times ? Response.json({ entry: [] }) : real(request);
  });
  const token = (await enterCode(KHALID)).token!;
  await settleWithClock(completeLogin({ access_token: token.accessToken, tokenData: token }));
  service.mockRestore();
  expect(store.getState().userReducer.loggedInUser.name).toBe(name);
  expect([alert.mock.calls[0]?.[1], !!refreshTokenOf(store.getState())]).toEqual([told, !told]);
});

test('a sign-in that loses the network says so', async () => {
  const alert = jest.spyOn(Alert, 'alert').mockImplementation(() => {});
  alert.mockClear();
  const token = (await enterCode(KHALID)).token!;
  application.setOnline(false);
  await settleWithClock(completeLogin({ access_token: token.accessToken, tokenData: token }));
  application.setOnline(true);
  expect(alert.mock.calls[0]![1]).toMatch(/^(You’re offline|Our service isn’t answering)/);
});

test('a logout in the middle of a sign-in is the end of it', async () => {
  const token = (await enterCode(KHALID)).token!;
  application.gateway.troubles.push({ path: 'patient-service', mode: 'late', status: 0, times: 1, ms: 100 });
  const signedIn = completeLogin({ access_token: token.accessToken, tokenData: token });
  await waitFor(() => expect(requests('patient-service')).toBe(1));
  await logoutProcess();
  await settleWithClock(signedIn);
  expect(store.getState().userReducer.loggedInUser.userId).toBe('');
  expect(session().isGuestUser).toBe(true);
});

test('a guest’s token that comes after a quick sign-in makes nobody a guest again', async () => {
  application.gateway.troubles.push({ path: 'guestToken', mode: 'late', status: 0, times: 1, ms: 5000 });
  const asked = ensureGuestToken({ renew: true });
  await signIn(KHALID);
  await settleWithClock(asked);
  expect(session()).toMatchObject({ isLoggedinUser: true, isGuestUser: false });
});

test('renewed tokens are on the phone at once: those before them open nothing any more', async () => {
  await signIn(KHALID);
  const former = refreshTokenOf(store.getState());
  outlive();
  await sendRequest(checkEmailExist, { params: { email: 'a@b.ae' } });
  const renewed = refreshTokenOf(store.getState());
  expect(renewed).not.toBe(former);
  // Once, and in no other place.
  expect(inFiles().join().split(renewed)).toHaveLength(2);
  expect(JSON.stringify(store.getState()).split(renewed)).toHaveLength(2);
});

const atSignIn = () => waitFor(() => expect(openNow()).toEqual(['LoginSSO']), { timeout: 5000 });

/** The server has forgotten the session too. */
function expire() {
  application.gateway.state.sessions = {};
  outlive();
}

function askTenTimes() {
  const params = { userId: store.getState().userReducer.loggedInUser.userId };
  for (let asked = 0; asked < 10; asked += 1) void sendRequest(getCommonServiceData, { params });
}

describe('an expired session', () => {
  test.each([
    ['all answers', []],
    ['no guest token', [{ path: 'guestToken', mode: 'fail' }]],
    ['a guest token that never comes', [{ path: 'guestToken', mode: 'hang' }]],
  ] as const)(
    'ends once and at the sign-in, with ten requests, a sheet and a payment open: %s',
    async (_, troubles) => {
      await signIn(KHALID);
      openRoute('PaymentScreen');
      UserManager.getInstance().setBottomModalState(true);
      const closing = jest.fn();
      const stop = deviceEvents.on('CloseAllModals', closing);
      application.gateway.troubles = troubles.map(trouble => ({ ...trouble, times: 1, status: 500, ms: 0 }));
      expire();
      askTenTimes();
      await atSignIn();
      expect(closing).toHaveBeenCalledTimes(1);
      expect(requests('guestToken')).toBe(1);
      expect(session()).toMatchObject({ isLoggedinUser: false, azureID: '' });
      expect(store.getState().userReducer.loggedInUser.userId).toBe('');
      stop();

      // The next one ends in the same way: nothing of the first is still under way.
      await advanceClock(8000);
      await signIn(KHALID);
      expect(openNow()).toEqual(['TabBar', 'PaymentScreen']);
      expire();
      askTenTimes();
      await atSignIn();
    },
  );

  test('ends the push messages of its person on this phone', async () => {
    const { gateway } = application;
    await saveValueToAsyncStorage(AsyncStorageKey.pushNotificationToken, 'push-1');
    await signIn(KHALID);
    await waitFor(() => expect(gateway.state.pushTokens).toHaveProperty('phone-1'));
    expire();
    askTenTimes();
    await waitFor(() => expect(gateway.state.pushTokens).toEqual({}));
  });

  test.each([true, false])('says in crash reports whether it met the start: %s', async isAtStart => {
    const told = jest.spyOn(crashReports, 'message').mockClear();
    await signIn(KHALID);
    UserManager.getInstance().setSplashProcessed(!isAtStart);
    expire();
    askTenTimes();
    await atSignIn();
    expect(told.mock.calls.some(([message]) => message === SENTRY_LOG.CLEAR_TOKEN_SPLASH)).toBe(isAtStart);
  });

  test.each([
    ['the same person', KHALID, [{ uri: 'file:///prescription.jpg' }]],
    ['nobody else', MARIAM, []],
  ])('leaves what had begun to %s', async (_, next, expected) => {
    const begun = () => store.getState().userReducer.uploadDocument;
    await signIn(KHALID);
    store.dispatch(userPreferencesCreators.setUploadDocument([{ uri: 'file:///prescription.jpg' }]));
    expire();
    askTenTimes();
    await atSignIn();
    expect(begun()).toEqual([]);
    await signIn(next);
    expect(begun()).toEqual(expected);
  });
});

describe('a journey that a guest began goes on after the sign-in, once', () => {
  const packages = (selectedOption: string) =>
    userPreferencesCreators.setPackageCheckoutRedirection({
      page: 'CareviaPackageCheckout',
      payload: { packageId: '7', payloadWithFilledValues: { selectedOption } },
    });
  const page = (name: string) => userPreferencesCreators.setPreLoginCache({ page: name });

  test.each([
    ['from a page', page('MyInsurance'), ['TabBar', 'MyInsurance'], []],
    ['from a page without a way back', page('MyPackages'), ['TabBar'], []],
    ['from a package', packages('home'), ['TabBar', 'PackagesCheckoutScreen'], []],
    ['from a package at a clinic', packages('clinic'), ['TabBar', 'PackagesCheckoutScreen'], []],
    [
      'from a package at a clinic, by way of the profile that it needs',
      packages('clinic'),
      ['TabBar', 'PackagesCheckoutScreen', 'VelmoHealthProfile'],
      [{ url: 'status', valueString: 'Incomplete' }],
    ],
  ])('%s', async (_, left, expected, status) => {
    const holder = application.gateway.state.patients['9715010000070']!;
    holder.extension = [...status, ...holder.extension!];
    store.dispatch(left);
    navigationRef.navigate('LoginSSO');
    await signIn(KHALID);
    await waitFor(() => expect(openNow()).toEqual(expected));
    await advanceClock(1000);
    expect(openNow()).toEqual(expected);

    // What has gone on is not taken up again.
    navigationRef.reset({ index: 0, routes: [{ name: 'TabBar' }] });
    expire();
    askTenTimes();
    await atSignIn();
    await signIn(KHALID);
    await advanceClock(1000);
    expect(openNow()).toEqual(['TabBar']);
  });

  test('from a link of a push message', async () => {
    const open = jest.fn();
    setGuestLinkOpener(open);
    const link = { link: 'pellio://core/myProfile' };
    UserManager.getInstance().setGuestDeeplinkData(link);
    await signIn(KHALID);
    expect(open.mock.calls).toEqual([[link]]);
    expect(UserManager.getInstance().getGuestDeeplinkData()).toEqual({ hasNavigated: true });
  });
});
