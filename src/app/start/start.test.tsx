import CookieManager from '@preeternal/react-native-cookie-manager';
import { screen, userEvent } from '@testing-library/react-native';
import { Linking } from 'react-native';
import { advanceClock } from '../../../testing/clock';
import { openSession, startApplication } from '../../../testing/application';
import { chooseMarket, currentRouteName, startRun } from '../../../testing/startRun';
import { navigationRef } from '@/base/navigation/ref';
import { refreshTokenOf, tokenRecordOf } from '@/server/network/tokenSelectors';
import { startSession } from '@/server/session/start';
import { store } from '@/base/store/handle';
import { UserManager } from '@/base/store/singletons/userManager';
import { emptyLoggedInUser } from '@/base/store/slices/user';
import { userPreferencesCreators as set } from '@/base/store/slices/userPreferences';
import { getValueFromAsyncStorage, saveValueToAsyncStorage } from '@/base/helpers/deviceStorage';
import { recordedEvents } from '@/platform/analytics/received';
import { readEntry } from '../splash/display';
import { device } from '@/platform/device';
import { incomingLinks } from '@/platform/incomingLinks';
import { restartApplication } from '@/platform/restart';

jest.mock('expo', () => ({ ...jest.requireActual('expo'), reloadAppAsync: async () => {} }));
jest.mock('@react-native-community/netinfo', () =>
  jest.requireActual('@react-native-community/netinfo/jest/netinfo-mock'),
);

let application: Awaited<ReturnType<typeof startApplication>>;
const manager = UserManager.getInstance();
const trouble = (path: string, mode: 'fail' | 'hang' | 'late', status = 500) =>
  application.gateway.simulatedFailures.push({ path, mode, status, times: 999, ms: 7000 });

/** Somebody who has chosen a market and seen its slides. */
async function signIn() {
  chooseMarket();
  await openSession();
  store.dispatch(set.setLoggedInUserData({ ...emptyLoggedInUser, userId: 'p1', primaryUserId: 'p1' }));
}

beforeAll(() => {
  startSession();
});
afterEach(() => advanceClock(9000));
beforeEach(async () => {
  application = await startApplication();
  store.dispatch({ type: 'SESSION_ENDED' });
  store.dispatch(set.setReduxLanguageCode(null));
  await saveValueToAsyncStorage('currentGif', '');
});

test('a new patient sees the splash, then the choice of country, and is a guest whom the server answers', async () => {
  await startRun();
  await advanceClock(2400);
  expect(currentRouteName()).toBe('Splash');
  await advanceClock(200);
  expect(currentRouteName()).toBe('LocaleSelectionScreen');
  expect(tokenRecordOf(store.getState())).toEqual({
    isAccessTokenAvailable: false,
    token: expect.stringMatching(/^ey/),
  });
  expect(store.getState().app.AppReducer.userData).toMatchObject({
    isGuestUser: true,
    isLoggedinUser: false,
  });
});

test('no page gets the session of a call that has ended with the application', async () => {
  const cleared = jest.spyOn(CookieManager, 'clearAllStores');
  await startRun();
  expect(cleared).toHaveBeenCalled();
});

test.each([
  ['a market is chosen, its slides were shown', 'AE', undefined, 'home'],
  ['the slides of the other market were shown', 'SA', undefined, 'OnBoarding'],
  ['a link has come meanwhile', 'AE', 'LoginSSO', 'LoginScreen'],
  ['a link leads to a screen that is not built in', 'AE', 'NoSuchScreen', 'home'],
] as const)('the first screen when %s', async (_, country, parked, expected) => {
  chooseMarket(country);
  await startRun();
  if (parked) manager.setIfNavigationFromDeeplink({ routeName: parked as 'LoginSSO' });
  await advanceClock(3000);
  expect(currentRouteName()).toBe(expected);
  expect(manager.getNavigationObjectFromDeeplink()).toBeNull();
});

test.each(['guestToken', '/flags/', '/splash', 'configuration'])(
  'a server that never answers %s keeps nobody out',
  async path => {
    trouble(path, 'hang');
    await startRun();
    await advanceClock(5500);
    expect(currentRouteName()).toBe('LocaleSelectionScreen');
    const isExplained = screen.queryByText(/can’t reach Pellio/) !== null;
    expect(isExplained).toBe(path === 'guestToken');
  },
);

test('a guest whom the server did not answer at first gets a token as soon as it does', async () => {
  trouble('guestToken', 'fail');
  await startRun();
  await advanceClock(4000);
  expect(tokenRecordOf(store.getState()).token).toBe('');
  application.gateway.simulatedFailures = [];
  await advanceClock(5000);
  expect(tokenRecordOf(store.getState()).token).not.toBe('');
});

test('the link that has started the application leads to its screen, for a guest by way of the sign-in', async () => {
  chooseMarket();
  jest.spyOn(incomingLinks, 'launch').mockResolvedValueOnce('pellio://core/settings');
  await startRun();
  await advanceClock(3000);
  expect(currentRouteName()).toBe('LoginScreen');
  expect(manager.getGuestDeeplinkData()).toMatchObject({ link: 'pellio://core/settings' });
});

test('a version that the server no longer serves leads to the store and nowhere else', async () => {
  chooseMarket();
  jest.replaceProperty(device, 'version', '1.9');
  const appStoreUrl = 'itms-appss://apps.example/pellio';
  Object.assign(application.gateway.state.versions, { minVersion: '1.10', appStoreUrl });
  const opened = jest.spyOn(Linking, 'openURL').mockResolvedValue();
  await startRun();
  await advanceClock(3000);
  await userEvent.press(screen.getByRole('button', { name: 'Update now' }));
  expect(opened.mock.calls).toEqual([[appStoreUrl]]);
  expect(navigationRef.isReady()).toBe(false);
  jest.restoreAllMocks();
});

test('the link that has started the application does not come back after a restart', async () => {
  chooseMarket();
  const launch = jest.spyOn(incomingLinks, 'launch').mockResolvedValue('pellio://core/settings');
  void restartApplication();
  const seen = [];
  for (let starts = 0; starts < 2; starts++) {
    const { unmount } = await startRun();
    await advanceClock(3000);
    seen.push(currentRouteName());
    await unmount();
  }
  launch.mockRestore();
  expect(seen).toEqual(['home', 'LoginScreen']);
});

describe('somebody who is still signed in', () => {
  beforeEach(signIn);
  const isSignedIn = () => Boolean(store.getState().userReducer.loggedInUser.userId);

  test('is not sent for new tokens by a restart of the application’s own, unless they have grown too old', async () => {
    // Closed before the answer came, it would have lost the session: each refresh token serves once.
    const renewals = () => application.sent.filter(line => line.endsWith('refreshToken')).length;
    const seen = [];
    for (const minutes of [0, 20]) {
      jest.setSystemTime(Date.now() + minutes * 60_000);
      void restartApplication();
      const { unmount } = await startRun();
      await advanceClock(3000);
      seen.push(renewals());
      await unmount();
    }
    expect(seen).toEqual([0, 1]);
    expect(isSignedIn()).toBe(true);
  });

  test('goes on with the old session when the server cannot renew it', async () => {
    trouble('refreshToken', 'fail');
    await startRun();
    await advanceClock(3000);
    expect(currentRouteName()).toBe('home');
    expect(refreshTokenOf(store.getState())).not.toBe('');
    expect(isSignedIn()).toBe(true);
    // Also when the last run ended in the middle of the sign-in.
    expect(store.getState().app.AppReducer.userData).toMatchObject({
      isLoggedinUser: true,
      isGuestUser: false,
    });
  });

  test('comes to the sign-in when the server has ended the session', async () => {
    application.gateway.state.sessions = {};
    await startRun();
    await advanceClock(3000);
    expect(currentRouteName()).toBe('LoginScreen');
    expect(isSignedIn()).toBe(false);
    const [event] = recordedEvents('appAnalytics').filter(
      ({ given }) => given[0] === 'refresh_token_api_error',
    );
    expect(event?.given[1]).toMatchObject({
      err_type: 'api',
      screen_name: 'splash',
      page_type: 'splash page',
    });
    expect(JSON.stringify(event)).not.toContain('eyJ');
  });

  test('is led there even when the server says so long after the start', async () => {
    application.gateway.state.sessions = {};
    trouble('refreshToken', 'late');
    await startRun();
    await advanceClock(6000);
    expect(currentRouteName()).toBe('home');
    await advanceClock(2000);
    expect(currentRouteName()).toBe('LoginScreen');
    expect(isSignedIn()).toBe(false);
  });
});

test('a picture that is to be seen for an hour keeps nobody out', async () => {
  chooseMarket();
  await saveValueToAsyncStorage('currentGif', JSON.stringify({ id: 'long', duration: 3600 }));
  await startRun();
  await advanceClock(10_500);
  expect(currentRouteName()).toBe('home');
});

test('each start shows the picture of the server that the one before it has prepared', async () => {
  const seen = [];
  for (let starts = 0; starts < 4; starts++) {
    seen.push((await readEntry())?.id);
    const { unmount } = await startRun();
    await advanceClock(1000);
    expect(screen.queryByText('Skip') !== null).toBe(starts > 0);
    await advanceClock(5000);
    await unmount();
  }
  expect(seen).toEqual([undefined, 'heartbeat', 'sunrise', 'heartbeat']);
});

test('a change of language starts the application without the splash, once', async () => {
  chooseMarket();
  await saveValueToAsyncStorage('splashHidden', 'hide');
  await startRun();
  await advanceClock(500);
  expect(currentRouteName()).toBe('home');
  expect(await getValueFromAsyncStorage('splashHidden')).toBe('show');
});
