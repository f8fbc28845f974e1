/*
 * Runs the real store and request code against a simulated gateway, to check when tokens are
 * renewed, when the session ends and whose answers are kept. The application starts once, and a
 * new session is opened before each test. Tests let tokens expire by moving the shared clock, then
 * send requests and compare three things: the outcomes, the lines in `application.sent` and the
 * calls of `forcedLogout`. Access tokens last 60 seconds here, so `passSeconds(61)` is enough to
 * expire one.
 */
import { emptyLoggedInUser } from '@/base/store/slices/user';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { store } from '@/base/store/store';
import { openSession, startApplication } from '../../../testing/application';
import { changeResponses } from '../../../testing/changeResponses';
import { settleWithClock } from '../../../testing/clock';
import { checkEmailExist, clearAccessToken, getAccessToken, getCountryFlagsData } from './account';
import { authGuestToken } from './authService';
import { EndpointConst } from './endpoints/endpoints';
import { updateZone } from './featureCommands';
import { AUTH_GUEST_TOKEN_API } from './guestToken';
import { GET_ACCESS_TOKEN_API } from './refresh';
import { get, getContent, post } from './send';
import { sendRequest, isDropped, velmoBaseInterceptorForAPI } from './sendRequest';
import { onSessionExpired } from './sessionExpiry';
import { authorizeRequest } from './tokenCheck';
import { accessTokenOf, refreshTokenOf, toSessionTokens, type TokenData } from './tokenSelectors';

const REFRESH = 'POST /ae/api/auth/realms/pellio-ae/v1/refreshToken';

/**
 * The gateway's time. The application sees it with `clockErrorSeconds` added, so the two can
 * disagree.
 */
let now = Date.now();
/** By how many seconds the phone's clock is wrong. */
let clockErrorSeconds = 0;
let application: Awaited<ReturnType<typeof startApplication>>;
const forcedLogout = jest.fn();

/**
 * Moves both clocks but fires no timers. Tests that depend on timeouts also need `settleWithClock`
 * or Jest's own timer functions.
 */
const passSeconds = (seconds: number) => {
  now += seconds * 1000;
};
const countTokenRequests = () => application.sent.filter(line => line === REFRESH).length;
const email = { params: { email: 'a@b.ae' } };
/**
 * Gets its credential and sends the request without a command, so no slot in the store and no
 * replacement by a newer command is involved.
 */
const checkEmail = async () =>
  get(`${EndpointConst.BASE_URL}${EndpointConst.CHECK_EMAIL}?email=a@b.ae`, await authorizeRequest());
const checkEmails = (count: number) => Promise.allSettled(Array.from({ length: count }, checkEmail));
/**
 * Reduces many results to the distinct ones: `['answered']` means that all have succeeded, while a
 * mixture gives several entries.
 */
const getOutcomes = (settled: PromiseSettledResult<unknown>[]) => [
  ...new Set(settled.map(result => (result.status === 'fulfilled' ? 'answered' : result.reason.errorCode))),
];

beforeAll(async () => {
  jest.spyOn(Date, 'now').mockImplementation(() => now + clockErrorSeconds * 1000);
  application = await startApplication({ clock: () => now, tokenSeconds: { access: 60 } });
});
beforeEach(async () => {
  application.setOnline(true);
  application.gateway.reset();
  await openSession();
  // Opening the session may itself send requests. Emptying the list in place lets the counts in
  // the tests start at zero.
  application.sent.length = 0;
  // Calling `done` matters: `expireSession` ignores further expiries until then, and that flag
  // outlives a test. Without the call, later tests would see no logout.
  forcedLogout.mockReset().mockImplementation(done => done());
  onSessionExpired(forcedLogout);
});

test('a hundred requests with an expired token renew it once, and are all sent with the new one', async () => {
  const previousToken = accessTokenOf(store.getState());
  passSeconds(61);
  expect(getOutcomes(await checkEmails(100))).toEqual(['answered']);
  expect(countTokenRequests()).toBe(1);
  expect(accessTokenOf(store.getState())).not.toBe(previousToken);
});

test.each([
  ['ahead', 86_400],
  ['behind', -86_400],
])(
  'a phone whose clock is a day %s renews its tokens when they expire by the server’s clock',
  async (_, seconds) => {
    // The error is set before the session is opened, so the tokens arrive while the clock is
    // already wrong. Being 86,400 seconds ahead of a 60-second token must not cause a renewal by
    // itself.
    clockErrorSeconds = seconds;
    await openSession();
    application.sent.length = 0;
    expect([getOutcomes(await checkEmails(3)), countTokenRequests()]).toEqual([['answered'], 0]);
    passSeconds(61);
    // Array elements are evaluated in order, so the count is read after the requests have settled.
    expect([getOutcomes(await checkEmails(3)), countTokenRequests()]).toEqual([['answered'], 1]);
    clockErrorSeconds = 0;
  },
);

test('a server that doesn’t replace the refresh token renews the access token each time', async () => {
  const refreshToken = refreshTokenOf(store.getState());
  // Gives the gateway's sessions their old refresh token back and leaves it out of the answer. The
  // store must then keep the one it has, because `checkTokenValidity` doesn't renew an access
  // token without a refresh token.
  const restore = changeResponses<{ body: TokenData }>('refreshToken', ({ body }) => {
    for (const session of Object.values(application.gateway.state.sessions))
      session.refreshToken = refreshToken;
    return { body: { ...body, refreshToken: undefined } };
  });
  for (const _ of ['first', 'second']) {
    passSeconds(61);
    expect(getOutcomes(await checkEmails(3))).toEqual(['answered']);
  }
  restore();
  expect(countTokenRequests()).toBe(2);
});

test('a refresh token that another browser window has just used doesn’t end the session', async () => {
  const browser = jest.replaceProperty(jest.requireMock('@/platform/windows'), 'OTHER_WINDOWS_MS', 3000);
  passSeconds(61);
  const refreshToken = refreshTokenOf(store.getState());
  const address = EndpointConst.BASE_URL + EndpointConst.AUTH_REFRESH_TOKEN;
  const bearer = { token: accessTokenOf(store.getState()), isAccessTokenAvailable: true };
  // Plays the other window: it uses up the refresh token without telling this store, which still
  // holds the old pair.
  const { body } = await post<{ body: TokenData }>(address, bearer, { refreshToken });
  const requests = checkEmails(3);
  // The other window's tokens arrive after 2500 ms, within the 3000 ms set above. The waiting
  // requests should adopt them instead of ending the session.
  setTimeout(() => store.dispatch(GET_ACCESS_TOKEN_API.success(toSessionTokens(body))), 2500);
  expect(getOutcomes(await settleWithClock(requests))).toEqual(['answered']);
  expect(accessTokenOf(store.getState())).toBe(body.accessToken);
  browser.restore();
});

test.each([
  ['is renewed', true, 'answered', 0],
  ['ends the session if it can’t be renewed', false, 61398, 1],
])('an access token that only the server refuses %s', async (_, isKnown, outcome, logouts) => {
  // Without its sessions the gateway can't renew anything, so the second try fails as well.
  if (!isKnown) application.gateway.state.sessions = {};
  const path = EndpointConst.CHECK_EMAIL;
  // The clock hasn't moved, so the check before sending finds nothing to renew. The single 401
  // leads to `renewCredential`, and a second try can then succeed.
  application.gateway.simulatedFailures.push({ path, mode: 'fail', status: 401, times: 1, ms: 0 });
  const request = Promise.allSettled([sendRequest(checkEmailExist, email)]);
  expect(getOutcomes(await settleWithClock(request))).toEqual([outcome]);
  expect(forcedLogout).toHaveBeenCalledTimes(logouts);
});

test('a guest with an expired token gets an answer', async () => {
  application.gateway.tokenSeconds.guest = 60;
  // Without an access token, `checkTokenValidity` takes its guest branch and fetches a new guest
  // token instead of using a refresh token.
  store.dispatch(clearAccessToken());
  await sendRequest(authGuestToken, { params: { deviceId: 'phone-1' } });
  passSeconds(61);
  await expect(sendRequest(checkEmailExist, { params: { email: 'a@b.ae' } })).resolves.toMatchObject({
    status: 200,
  });
});

test('requests share a renewal that a command has started', async () => {
  const expired = accessTokenOf(store.getState());
  passSeconds(61);
  const params = {
    isRefreshTokenGrant: true as const,
    refreshToken: refreshTokenOf(store.getState()),
    expiredAccessToken: expired,
  };
  // The command starts first, and the five checks find the same expired token while its renewal is
  // under way. A count of 1 shows that they join it.
  const [, settled] = await Promise.all([sendRequest(getAccessToken, { params }), checkEmails(5)]);
  expect(getOutcomes(settled)).toEqual(['answered']);
  expect(countTokenRequests()).toBe(1);
});

// Neither case says anything about the session, so `renewAccessToken` passes the original error on
// instead of turning it into 61398. That is why nobody is signed out.
test.each([
  ['without a network', () => application.setOnline(false), 'NETWORK_ERR'],
  [
    'with a failing server',
    () =>
      application.gateway.simulatedFailures.push({
        path: 'refreshToken',
        mode: 'fail',
        status: 502,
        times: 1,
        ms: 0,
      }),
    502,
  ],
])(
  '%s all waiting requests fail with the same error, and the session works again later',
  async (_, fail, code) => {
    passSeconds(61);
    fail();
    expect(getOutcomes(await checkEmails(20))).toEqual([code]);
    // Without a network no renewal reaches the gateway. With the 502, one renewal is sent and its
    // failure is shared by all 20 requests.
    expect(countTokenRequests()).toBe(code === 502 ? 1 : 0);
    application.setOnline(true);
    expect(getOutcomes(await checkEmails(3))).toEqual(['answered']);
    expect(forcedLogout).not.toHaveBeenCalled();
  },
);

test.each([
  ['doesn’t count as an answer', 200, 'NETWORK_ERR'],
  ['doesn’t change the status of a failure', 502, 502],
])('a page that a public network sends instead of the answer %s', async (_, status, errorCode) => {
  // The token is still valid, so this one faked response goes to the email check and not to a
  // renewal.
  jest.spyOn(application.gateway, 'fetch').mockResolvedValueOnce(new Response('<html>', { status }));
  await expect(checkEmail()).rejects.toMatchObject({ errorCode });
});

/** Answers every request for new tokens like this, until the returned function is called. */
function answerTokenRequests(status: number, text: string) {
  const originalFetch = globalThis.fetch;
  // Other addresses still reach the gateway, so a failed email check in these tests is due to the
  // renewal.
  globalThis.fetch = async (address, init) =>
    String(address).endsWith('refreshToken') ? new Response(text, { status }) : originalFetch(address, init);
  // Nothing else undoes the assignment, so a test has to call this before it expects a normal
  // renewal.
  return () => void (globalThis.fetch = originalFetch);
}

// None of these answers is a verdict on the session, not even the 403, whose body is a web page.
// Compare `{}` here with `{"body":{"success":false}}` in the next table, which does end the
// session.
test.each([
  ['is busy', 429, '{"message":"Too many requests"}'],
  ['takes too long', 408, ''],
  ['is replaced by the page of a hotel', 200, '<html>Welcome</html>'],
  ['is blocked by a page of the network', 403, '<html>Accept our terms</html>'],
  ['sends an empty answer', 200, ''],
  ['sends an answer without data', 200, '{}'],
])('the user stays signed in while the login service %s', async (_, status, text) => {
  const restoreAnswers = answerTokenRequests(status, text);
  passSeconds(61);
  expect(getOutcomes(await settleWithClock(checkEmails(2)))).not.toContain('answered');
  expect(forcedLogout).not.toHaveBeenCalled();
  restoreAnswers();
  // The gateway never saw the failed attempts, so the refresh token in the store is still good.
  expect(getOutcomes(await settleWithClock(checkEmails(1)))).toEqual(['answered']);
});

test.each([
  ['no longer knows the session', 404, '{"errors":[{"display_message":"There is no such session."}]}'],
  ['refuses in another form', 400, '{"error":"invalid_grant"}'],
  ['refuses with an empty answer', 401, ''],
  ['answers without a token', 200, '{"body":{"success":false}}'],
  ['refuses inside a successful answer', 200, '{"errors":[{"display_message":"There is no such session."}]}'],
])('the session ends when the login service %s', async (_, status, text) => {
  const restoreAnswers = answerTokenRequests(status, text);
  passSeconds(61);
  expect(getOutcomes(await settleWithClock(checkEmails(1)))).toEqual([61398]);
  restoreAnswers();
  expect(forcedLogout).toHaveBeenCalledTimes(1);
});

test('a refused renewal ends the session once, and every promise settles', async () => {
  application.gateway.state.sessions = {};
  passSeconds(61);
  const onFailure = jest.fn();
  const requests = Promise.allSettled([
    sendRequest(getCountryFlagsData, { onFailure }),
    sendRequest(checkEmailExist, { params: { email: 'a+b@c.ae' } }),
    ...Array.from({ length: 10 }, checkEmail),
  ]);
  const settled = await settleWithClock(requests);
  // All 12 promises must be rejected. One that stayed pending would keep `allSettled` from
  // finishing.
  expect(settled.map(result => result.status)).not.toContain('fulfilled');
  expect(countTokenRequests()).toBe(1);
  expect(forcedLogout).toHaveBeenCalledTimes(1);
  expect(onFailure).not.toHaveBeenCalled();
  // The mock logout changes no state, so the token must have been cleared outside `forcedLogout`.
  expect(accessTokenOf(store.getState())).toBe('');
});

test.each([
  ['a plain command', () => void store.dispatch(checkEmailExist(email))],
  [
    'a command that a newer one has replaced',
    () => {
      store.dispatch(checkEmailExist(email));
      // Replaces the first command after 50 ms. The expiry has to be noticed even if the request
      // that ran into it is no longer wanted.
      setTimeout(() => store.dispatch(checkEmailExist(email)), 50);
    },
  ],
  [
    'a command for new tokens',
    () => {
      const refreshToken = refreshTokenOf(store.getState());
      store.dispatch(
        getAccessToken({ params: { isRefreshTokenGrant: true, refreshToken, expiredAccessToken: '' } }),
      );
    },
  ],
])('a refused renewal ends the session for %s, too', async (_, send) => {
  application.gateway.state.sessions = {};
  passSeconds(61);
  send();
  // A plain dispatch returns no promise to wait for, so the clock runs well past the 50 ms above.
  await jest.advanceTimersByTimeAsync(1000);
  expect(forcedLogout).toHaveBeenCalledTimes(1);
});

/**
 * Not a JSON Web Token, so reading its expiry throws.
 */
const damaged = { accessToken: 'damaged', refreshToken: 'damaged' } as TokenData;

test.each([
  [
    'failed because the session has ended',
    () => (application.gateway.state.sessions = {}),
    expect.objectContaining({ errorCode: 61398 }),
  ],
  [
    'wasn’t sent, because the token is unreadable',
    () => store.dispatch(GET_ACCESS_TOKEN_API.success(toSessionTokens(damaged))),
    expect.any(Error),
  ],
])('a page outside this repository is told that its request %s', async (_, endSession, error) => {
  const { loggedInUser } = store.getState().userReducer;
  // The id must not be empty: `askedFor` accepts any later user if there was none at the start,
  // and the sign-out below would go unnoticed.
  store.dispatch(userPreferencesCreators.setLoggedInUserData({ ...emptyLoggedInUser, userId: 'mona' }));
  // Signs the user out before the failure reaches the sender. `serve` then finds the person gone,
  // but still has to report this kind of error.
  forcedLogout.mockImplementation(done => {
    store.dispatch(userPreferencesCreators.setLoggedInUserData(emptyLoggedInUser));
    done();
  });
  endSession();
  passSeconds(61);
  const request = velmoBaseInterceptorForAPI(command => store.dispatch(checkEmailExist(command)), email);
  await expect(settleWithClock(request)).rejects.toEqual(error);
  store.dispatch(userPreferencesCreators.setLoggedInUserData(loggedInUser));
});

test('an unreadable access token ends the session, and a guest with one gets a new token', async () => {
  store.dispatch(GET_ACCESS_TOKEN_API.success(toSessionTokens(damaged)));
  await expect(settleWithClock(sendRequest(checkEmailExist, email))).rejects.toThrow('Not a JSON Web Token');
  expect(forcedLogout).toHaveBeenCalledTimes(1);
  // For a guest, `checkTokenValidity` swallows the reading error and fetches a new token, so the
  // logout count stays at 1.
  store.dispatch(clearAccessToken());
  store.dispatch(AUTH_GUEST_TOKEN_API.success({ accessToken: 'damaged' }));
  await expect(settleWithClock(sendRequest(checkEmailExist, email))).resolves.toMatchObject({ status: 200 });
  expect(forcedLogout).toHaveBeenCalledTimes(1);
});

describe('after the user has signed out', () => {
  const setUser = (userId: string) =>
    store.dispatch(userPreferencesCreators.setLoggedInUserData({ ...emptyLoggedInUser, userId }));
  const delayAnswer = (path: string) =>
    application.gateway.simulatedFailures.push({ path, mode: 'late', status: 0, times: 1, ms: 500 });

  test('a waiting request isn’t sent with the next user’s token', async () => {
    setUser('mona');
    passSeconds(61);
    delayAnswer('refreshToken');
    // `isDropped` turns the rejection into a boolean. Only `true` proves a drop: another error
    // gives `false`, and a success gives the answer itself.
    const wasDropped = sendRequest(checkEmailExist, email).catch(isDropped);
    setUser('omar');
    // When the delayed renewal ends, the store may hold omar's token, and `authorizeRequest` reads
    // the store after its check. `serve` must therefore ask again whether the request is still
    // wanted before sending it.
    await openSession('501000007');
    expect(await settleWithClock(wasDropped)).toBe(true);
    expect(application.sent.filter(line => line.includes(EndpointConst.CHECK_EMAIL))).toEqual([]);
  });

  test('a request that is refused late isn’t sent again with the next user’s token', async () => {
    setUser('mona');
    const service = jest.spyOn(application.gateway, 'fetch').mockImplementationOnce(async () => {
      await new Promise(done => setTimeout(done, 500));
      return new Response('', { status: 401 });
    });
    const wasDropped = sendRequest(checkEmailExist, email).catch(isDropped);
    // Lets the request reach the faked fetch before that is removed. The new session then gets
    // real answers.
    await jest.advanceTimersByTimeAsync(100);
    service.mockRestore();
    setUser('omar');
    await openSession('501000007');
    expect(await settleWithClock(wasDropped)).toBe(true);
    // The one line is the refused first try. `renewCredential` returns the store's token if it
    // differs from the refused one, so a second try would have gone out as omar.
    expect(application.sent.filter(line => line.includes(EndpointConst.CHECK_EMAIL))).toHaveLength(1);
  });

  test('a late answer doesn’t change the store', async () => {
    setUser('mona');
    delayAnswer(EndpointConst.UPDATE_ZONE);
    const wasDropped = sendRequest(updateZone, { params: { lat: 25.2, long: 55.3 } }).catch(isDropped);
    // The user id changes from `mona` to an empty one while the answer is 500 ms late, so `serve`
    // no longer stores it.
    setUser('');
    expect(await settleWithClock(wasDropped)).toBe(true);
    expect(store.getState().epharmacy.updateUserZone?.data).toBeUndefined();
  });
});

test('content is cached for some minutes, and changes by one reader don’t reach the others', async () => {
  type Slides = { data: { template: object[] } | null };
  const slidesUrl = `${EndpointConst.CMS_ONBOARDING_API}ONBOARDING_SCREEN_ZEKO`;
  const first = await getContent<Slides>(slidesUrl);
  const { template } = first.data!;
  // Damages the first reader's copy. The second read must still find the template, although it
  // comes from the cache, as the count of 1 shows.
  first.data = null;
  expect((await getContent<Slides>(slidesUrl)).data!.template).toEqual(template);
  expect(application.sent).toHaveLength(1);
  passSeconds(10 * 60);
  await getContent(slidesUrl);
  expect(application.sent).toHaveLength(2);
});

test('new tokens that arrive after a sign-out aren’t stored', async () => {
  passSeconds(61);
  const requests = checkEmails(1);
  // Signs out while the renewal is still waiting for its answer. The outcome of the request
  // doesn't matter here, just that the token stays empty.
  store.dispatch(clearAccessToken());
  await requests;
  expect(accessTokenOf(store.getState())).toBe('');
});

test('a newer command silences an older one, but not a request of `sendRequest`', async () => {
  const send = (command: typeof email) => store.dispatch(checkEmailExist(command));
  const settled = jest.fn();
  // `finally` would run on success and failure alike, so an uncalled `settled` means that the
  // replaced command's promise is still pending.
  void velmoBaseInterceptorForAPI(send, email).finally(settled);
  const older = sendRequest(checkEmailExist, { params: { email: 'b@b.ae' } });
  const newer = sendRequest(checkEmailExist, { params: { email: 'c@b.ae' } });
  await expect(Promise.all([older, newer])).resolves.toMatchObject([{ status: 200 }, { status: 200 }]);
  expect(settled).not.toHaveBeenCalled();
});

test('an error in the caller’s `onSuccess` counts as a failure of the request', async () => {
  const onFailure = jest.fn();
  const screenError = new Error('a screen that is gone');
  // `serve` calls this inside its `try`, after storing the answer. The error therefore reaches its
  // `catch`, where the failure signal replaces the stored answer, which leaves `data` as null.
  const onSuccess = () => {
    throw screenError;
  };
  const request = sendRequest(checkEmailExist, { params: { email: 'a@b.ae' }, onSuccess, onFailure });
  await expect(request).rejects.toBe(screenError);
  expect(onFailure).toHaveBeenCalledWith(screenError);
  expect(store.getState().velmocore.checkEmailExist).toMatchObject({ isFetching: false, data: null });
});
