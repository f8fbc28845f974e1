/*
 * Runs the start of the app under a simulated clock and server, and checks which screen comes
 * first and what happens to the session. Each test prepares the stored state, the server's
 * failures or the launch link, then calls `startRun` and moves the clock forward before it looks
 * at the route. The order matters, since the start reads what was prepared. Store, device storage
 * and `UserManager` are shared by the tests, so the setup resets the session, and a test that
 * needs several runs unmounts each one before the next.
 */
import CookieManager from '@preeternal/react-native-cookie-manager';
import { screen, userEvent } from '@testing-library/react-native';
import { Linking } from 'react-native';
import { getValueFromAsyncStorage, saveValueToAsyncStorage } from '@/base/helpers/deviceStorage';
import { navigationRef } from '@/base/navigation/ref';
import { UserManager } from '@/base/store/singletons/userManager';
import { emptyLoggedInUser } from '@/base/store/slices/user';
import { userPreferencesCreators as set } from '@/base/store/slices/userPreferences';
import { store } from '@/base/store/store';
import { recordedEvents } from '@/platform/analytics/createAnalyticsService';
import { device } from '@/platform/device';
import { incomingLinks } from '@/platform/incomingLinks';
import { restartApplication } from '@/platform/restart';
import { refreshTokenOf, tokenRecordOf } from '@/server/network/tokenSelectors';
import { startSession } from '@/server/session/start';
import { openSession, signIn, startApplication } from '../../../testing/application';
import { advanceClock } from '../../../testing/clock';
import { chooseMarket, currentRouteName, startRun } from '../../../testing/startRun';
import { readNextEntry } from '../splash/display';

// Only the reload is replaced, by a function that does nothing. The tests mount the next run
// themselves with `startRun`.
jest.mock('expo', () => ({ ...jest.requireActual('expo'), reloadAppAsync: async () => {} }));
jest.mock('@react-native-community/netinfo', () =>
  jest.requireActual('@react-native-community/netinfo/jest/netinfo-mock'),
);

let application: Awaited<ReturnType<typeof startApplication>>;
/**
 * The one instance that the app uses too, so links set here reach the navigation, and the tests
 * can see whether they were used up.
 */
const manager = UserManager.getInstance();
/**
 * The high count keeps the failure in place for the whole test, until the list is emptied. The
 * delay of 7000 ms lies between the two checks, at 6000 and 8000 ms, of the test with the late
 * answer.
 */
const simulateFailure = (path: string, mode: 'fail' | 'hang' | 'late', status = 500) =>
  application.gateway.simulatedFailures.push({ path, mode, status, times: 999, ms: 7000 });

/** The next start finds a user who has chosen a market and is signed in. */
async function storeSignedInUser() {
  chooseMarket();
  await openSession();
  // The session alone isn't enough: whether somebody is signed in is read from the user in the
  // store.
  store.dispatch(set.setLoggedInUserData({ ...emptyLoggedInUser, userId: 'p1', primaryUserId: 'p1' }));
}

beforeAll(() => {
  // Runs once for the file, unlike the rest of the setup.
  startSession();
});
// Lets timers and delayed answers of a test run out before the next one begins; 9000 ms is longer
// than the 7000 ms of a late answer.
afterEach(() => advanceClock(9000));
beforeEach(async () => {
  application = await startApplication();
  // The store outlives each test, so the user and the market's language of the previous test are
  // removed here.
  store.dispatch({ type: 'SESSION_ENDED' });
  store.dispatch(set.setReduxLanguageCode(null));
  await saveValueToAsyncStorage('currentGif', '');
});

test('a new user sees the splash screen, then the choice of country, and gets a guest token', async () => {
  await startRun();
  // The splash screen is still there after 2400 ms and gone after 2600 ms, so its end must lie
  // between the two.
  await advanceClock(2400);
  expect(currentRouteName()).toBe('Splash');
  await advanceClock(200);
  expect(currentRouteName()).toBe('LocaleSelectionScreen');
  // A guest has a token, but it doesn't count as an access token, so code must not take a token
  // for proof of a signed-in user.
  expect(tokenRecordOf(store.getState())).toEqual({
    isAccessTokenAvailable: false,
    token: expect.stringMatching(/^ey/),
  });
  expect(store.getState().app.AppReducer.userData).toMatchObject({
    isGuestUser: true,
    isLoggedinUser: false,
  });
});

test('cookies of the last run’s web pages are deleted at the start', async () => {
  // The spy must be in place before the run starts, because the cookies are deleted during the
  // start.
  const clearAllStores = jest.spyOn(CookieManager, 'clearAllStores');
  await startRun();
  expect(clearAllStores).toHaveBeenCalled();
});

test.each([
  ['a market is chosen, its slides were shown', 'AE', undefined, 'home'],
  ['the slides of the other market were shown', 'SA', undefined, 'OnBoarding'],
  ['a link was opened meanwhile', 'AE', 'LoginSSO', 'LoginScreen'],
  ['a link leads to a screen that is not built in', 'AE', 'NoSuchScreen', 'home'],
] as const)('the first screen when %s', async (_, country, linkedScreen, expected) => {
  chooseMarket(country);
  await startRun();
  // Set after the start but before the clock moves, so the link arrives while the splash screen is
  // showing. The cast lets a name through that isn't a known route.
  if (linkedScreen) manager.setIfNavigationFromDeeplink({ routeName: linkedScreen as 'LoginSSO' });
  await advanceClock(3000);
  expect(currentRouteName()).toBe(expected);
  // The link is used up even if its screen doesn't exist; otherwise it could open later, when
  // nobody expects it.
  expect(manager.getNavigationObjectFromDeeplink()).toBeNull();
});

test.each(['guestToken', '/flags/', '/splash', 'configuration'])(
  'the app starts even if the server never answers %s',
  async path => {
    // A request that hangs gives no error, so only a time limit in the app can end the wait. It
    // must do so within the 5500 ms below.
    simulateFailure(path, 'hang');
    await startRun();
    await advanceClock(5500);
    expect(currentRouteName()).toBe('LocaleSelectionScreen');
    const isExplained = screen.queryByText(/can’t reach Pellio/) !== null;
    // Only the missing guest token is explained to the user. The other three requests can fail
    // without a message.
    expect(isExplained).toBe(path === 'guestToken');
  },
);

test('a guest gets a token as soon as the server answers again', async () => {
  simulateFailure('guestToken', 'fail');
  await startRun();
  await advanceClock(4000);
  expect(tokenRecordOf(store.getState()).token).toBe('');
  // The server works again from here on. The token must arrive within 5000 ms without any action
  // by the user.
  application.gateway.simulatedFailures = [];
  await advanceClock(5000);
  expect(tokenRecordOf(store.getState()).token).not.toBe('');
});

test('the link that has started the app opens its screen, after the sign-in if the user is a guest', async () => {
  chooseMarket();
  // The link answers one call only, so it can't leak into later starts.
  jest.spyOn(incomingLinks, 'launch').mockResolvedValueOnce('pellio://core/settings');
  await startRun();
  await advanceClock(3000);
  expect(currentRouteName()).toBe('LoginScreen');
  // The link is kept for the time after the sign-in rather than dropped.
  expect(manager.getGuestDeeplinkData()).toMatchObject({ link: 'pellio://core/settings' });
});

test('a user whose version is no longer supported can only open the store', async () => {
  chooseMarket();
  // The versions are chosen so that a comparison as text or as decimal numbers gives the wrong
  // order: 1.9 is older than 1.10, because 9 is less than 10 in the second part.
  jest.replaceProperty(device, 'version', '1.9');
  const appStoreUrl = 'itms-appss://apps.example/pellio';
  Object.assign(application.gateway.state.versions, { minVersion: '1.10', appStoreUrl });
  const openURL = jest.spyOn(Linking, 'openURL').mockResolvedValue();
  await startRun();
  await advanceClock(3000);
  await userEvent.press(screen.getByRole('button', { name: 'Update now' }));
  expect(openURL.mock.calls).toEqual([[appStoreUrl]]);
  // The navigation was never mounted, so there is no other screen that the user or a link could
  // reach.
  expect(navigationRef.isReady()).toBe(false);
  // Puts back the device's version and `openURL`, which would otherwise stay replaced in the tests
  // that follow.
  jest.restoreAllMocks();
});

test('the link that has started the app isn’t opened again after a restart', async () => {
  chooseMarket();
  // Unlike in the other tests, every start is given the link. The first follows a restart by the
  // app and must ignore it, so it ends at home. The second is an ordinary start and opens the
  // link, which sends a guest to the sign-in.
  const launch = jest.spyOn(incomingLinks, 'launch').mockResolvedValue('pellio://core/settings');
  void restartApplication();
  const screens = [];
  for (let starts = 0; starts < 2; starts++) {
    const { unmount } = await startRun();
    await advanceClock(3000);
    screens.push(currentRouteName());
    await unmount();
  }
  launch.mockRestore();
  expect(screens).toEqual(['home', 'LoginScreen']);
});

describe('a user who is still signed in', () => {
  // Runs after the outer setup, which has just ended the session, so the user stored here stays
  // for the test.
  beforeEach(storeSignedInUser);
  const isSignedIn = () => Boolean(store.getState().userReducer.loggedInUser.userId);

  test('gets no new tokens after a restart by the app itself, unless the old ones are too old', async () => {
    // Each refresh token works once. If the app is closed before the answer, the session is lost.
    const countRenewals = () => application.sent.filter(line => line.endsWith('refreshToken')).length;
    const renewalCounts = [];
    // The tokens are new at the first restart and 20 minutes older at the second. The count covers
    // the whole test, so `[0, 1]` means that only the second start has renewed them.
    for (const minutes of [0, 20]) {
      // Moves the date without firing timers, so the tokens age but nothing else happens in
      // between.
      jest.setSystemTime(Date.now() + minutes * 60_000);
      void restartApplication();
      const { unmount } = await startRun();
      await advanceClock(3000);
      renewalCounts.push(countRenewals());
      await unmount();
    }
    expect(renewalCounts).toEqual([0, 1]);
    expect(isSignedIn()).toBe(true);
  });

  test('continues with the old session if the server can’t renew it', async () => {
    // An error of the server says nothing about the session, so the user stays signed in. The next
    // test covers the other case, where the server no longer knows the session.
    simulateFailure('refreshToken', 'fail');
    await startRun();
    await advanceClock(3000);
    expect(currentRouteName()).toBe('home');
    expect(refreshTokenOf(store.getState())).not.toBe('');
    expect(isSignedIn()).toBe(true);
    // This is also true if the last run ended during the sign-in.
    expect(store.getState().app.AppReducer.userData).toMatchObject({
      isLoggedinUser: true,
      isGuestUser: false,
    });
  });

  test('sees the sign-in if the server has ended the session', async () => {
    // The server forgets its sessions while the app still holds its tokens, so the renewal is
    // refused.
    application.gateway.state.sessions = {};
    await startRun();
    await advanceClock(3000);
    expect(currentRouteName()).toBe('LoginScreen');
    expect(isSignedIn()).toBe(false);
    const [event] = recordedEvents('appAnalytics').filter(
      ({ args }) => args[0] === 'refresh_token_api_error',
    );
    expect(event?.args[1]).toMatchObject({
      err_type: 'api',
      screen_name: 'splash',
      page_type: 'splash page',
    });
    // The event goes to analytics, so no token may appear in it, not even within an error message.
    // `eyJ` is how tokens in the JWT format begin.
    expect(JSON.stringify(event)).not.toContain('eyJ');
  });

  test('gets to the link that has started the app after signing in again', async () => {
    application.gateway.state.sessions = {};
    // Delays one answer by 1000 ms, so that the refusal arrives while the splash screen is still
    // visible. Later renewals aren't affected.
    application.gateway.simulatedFailures.push({
      path: 'refreshToken',
      mode: 'late',
      status: 200,
      times: 1,
      ms: 1000,
    });
    jest.spyOn(incomingLinks, 'launch').mockResolvedValueOnce('pellio://core/settings');
    await startRun();
    await advanceClock(3000);
    expect(currentRouteName()).toBe('LoginScreen');
    await signIn('501000007');
    await advanceClock(2000);
    // The link has survived both the refusal and the sign-in, and its screen opens without another
    // tap.
    expect(currentRouteName()).toBe('MySettings');
  });

  test('sees the sign-in even if the server answers long after the start', async () => {
    application.gateway.state.sessions = {};
    simulateFailure('refreshToken', 'late');
    await startRun();
    await advanceClock(6000);
    // After 6000 ms the app has stopped waiting and shows home with the old session. The refusal
    // comes at 7000 ms and must still lead to the sign-in.
    expect(currentRouteName()).toBe('home');
    await advanceClock(2000);
    expect(currentRouteName()).toBe('LoginScreen');
    expect(isSignedIn()).toBe(false);
  });
});

test('a picture with a duration of an hour doesn’t block the app', async () => {
  chooseMarket();
  await saveValueToAsyncStorage('currentGif', JSON.stringify({ id: 'long', duration: 3600 }));
  await startRun();
  // The stored duration is 3600 seconds, yet home is reached after 10.5, so the app must limit the
  // time a picture can ask for.
  await advanceClock(10_500);
  expect(currentRouteName()).toBe('home');
});

test('each start shows the server’s picture that the previous start has prepared', async () => {
  const pictureIds = [];
  for (let starts = 0; starts < 4; starts++) {
    // Read before the run, because each run prepares the entry for the next one. The first finds
    // none, and then the server's two pictures take turns.
    pictureIds.push((await readNextEntry())?.id);
    const { unmount } = await startRun();
    await advanceClock(1000);
    // The button to skip belongs to a picture, so the first start, which has none yet, doesn't
    // show it.
    expect(screen.queryByText('Skip') !== null).toBe(starts > 0);
    await advanceClock(5000);
    await unmount();
  }
  expect(pictureIds).toEqual([undefined, 'heartbeat', 'sunrise', 'heartbeat']);
});

test('after a change of language the app starts once without the splash screen', async () => {
  chooseMarket();
  await saveValueToAsyncStorage('splashHidden', 'hide');
  await startRun();
  // Half a second is enough here, while a start with the splash screen takes more than 2400 ms.
  await advanceClock(500);
  expect(currentRouteName()).toBe('home');
  // The start has reset the value itself, so the following one shows the splash screen again.
  expect(await getValueFromAsyncStorage('splashHidden')).toBe('show');
});
