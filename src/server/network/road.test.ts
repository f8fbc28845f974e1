/*
 * Runs requests against a simulated server and counts what follows when tokens expire, a grant
 * fails or the user changes. Most tests move the shared time `now` past the 60 seconds an access
 * token lasts, send requests, and compare three things: what the requests came to, how many
 * refresh calls stand in `application.sent`, and how often `forcedLogout` ran. The store and the
 * time are shared by all tests and `now` only moves forward, so a new session is opened before
 * each test. Where a test changes the clock error, the global `fetch` or the signed-in user, it
 * puts that back itself.
 */
import { openSession, startApplication } from '../../../testing/application';
import { settleWithClock } from '../../../testing/clock';
import { store } from '@/base/store/handle';
import { emptyLoggedInUser } from '@/base/store/slices/user';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { checkEmailExist, clearAccessToken, getAccessToken, getCountryFlagsData } from './account';
import { authGuestToken } from './authService';
import { AUTH_GUEST_TOKEN_API } from './guestToken';
import { EndpointConst } from './endpoints/endpoints';
import { updateZone } from './featureCommands';
import { GET_ACCESS_TOKEN_API } from './refresh';
import { get, getContent, post } from './send';
import { authorizeRequest } from './tokenCheck';
import { accessTokenOf, refreshTokenOf, toSessionTokens, type TokenData } from './tokenSelectors';
import { onSessionExpired } from './sessionExpiry';
import { sendRequest, isDropped, velmoBaseInterceptorForAPI } from './wrapper';

/**
 * A line of `application.sent` is the method and the path. `grants` compares the whole line, so a
 * change to either in the endpoint has to be made here, too.
 */
const REFRESH = 'POST /ae/api/auth/realms/pellio-ae/v1/refreshToken';

/**
 * The server's time. The phone's time is derived from it in `beforeAll`, so both move together and
 * differ by `wrongBy` alone.
 */
let now = Date.now();
/** By how many seconds the phone's clock is wrong. */
let wrongBy = 0;
let application: Awaited<ReturnType<typeof startApplication>>;
const forcedLogout = jest.fn();

/**
 * Changes the time that is read, but fires no timers: tokens grow old while delays and waits stay
 * where they are.
 */
const pass = (seconds: number) => {
  now += seconds * 1000;
};
/**
 * Counts since `application.sent` was last emptied, refused and failed grants included.
 */
const grants = () => application.sent.filter(line => line === REFRESH).length;
const email = { params: { email: 'a@b.ae' } };
/**
 * Asks without a command or the store's request handling. The credential is awaited before `get`
 * is called, so if it can't be had, the email check itself never goes out.
 */
const checkEmail = async () =>
  get(`${EndpointConst.BASE_URL}${EndpointConst.CHECK_EMAIL}?email=a@b.ae`, await authorizeRequest());
/**
 * Starts all requests before any of them can finish, so they meet the expired token together.
 * `allSettled` keeps one failure from hiding the others.
 */
const many = (count: number) => Promise.allSettled(Array.from({ length: count }, checkEmail));
/**
 * Lists each different outcome once: a hundred answers give `['answered']`, twenty failures with
 * 502 give `[502]`, and a mixture gives several entries. A single entry therefore proves that all
 * requests ended alike.
 */
const outcomes = (settled: PromiseSettledResult<unknown>[]) => [
  ...new Set(settled.map(one => (one.status === 'fulfilled' ? 'answered' : one.reason.errorCode))),
];

beforeAll(async () => {
  // With `wrongBy` at 86,400 the phone reads a time one day later than the server, which gets
  // `now` alone.
  jest.spyOn(Date, 'now').mockImplementation(() => now + wrongBy * 1000);
  application = await startApplication({ clock: () => now, tokenSeconds: { access: 60 } });
});
// The network has to be back and the gateway reset before the session is opened. The list is
// emptied after that, so that nothing sent for the login is counted. The mock is reset because a
// test below gives it another implementation.
beforeEach(async () => {
  application.setOnline(true);
  application.gateway.reset();
  await openSession();
  application.sent.length = 0;
  forcedLogout.mockReset().mockImplementation(done => done());
  onSessionExpired(forcedLogout);
});

test('a hundred requests with an expired token make one grant and all go out with the new token', async () => {
  // Has to be read before the requests, which replace it in the store.
  const before = accessTokenOf(store.getState());
  pass(61);
  expect(outcomes(await many(100))).toEqual(['answered']);
  expect(grants()).toBe(1);
  expect(accessTokenOf(store.getState())).not.toBe(before);
});

test.each([
  ['ahead', 86_400],
  ['behind', -86_400],
])('a phone whose clock is a day %s renews its tokens when the server’s says so', async (_, seconds) => {
  wrongBy = seconds;
  // The session from `beforeEach` began with the right clock, so another one is opened under the
  // wrong one.
  await openSession();
  application.sent.length = 0;
  // Comparing the token's end with the phone's own time would fail here: a day ahead, the new
  // token would already look expired and cause a grant. A day behind, the phone would still be
  // 86,339 seconds short of the token's start after 61 seconds, and the grant expected below would
  // never come.
  expect([outcomes(await many(3)), grants()]).toEqual([['answered'], 0]);
  pass(61);
  expect([outcomes(await many(3)), grants()]).toEqual([['answered'], 1]);
  wrongBy = 0;
});

test('a token that another window has just used up ends no session', async () => {
  pass(61);
  const refreshToken = refreshTokenOf(store.getState());
  const address = EndpointConst.BASE_URL + EndpointConst.AUTH_REFRESH_TOKEN;
  const bearer = { token: accessTokenOf(store.getState()), isAccessTokenAvailable: true };
  // Uses up the refresh token directly, without telling the store, which goes on holding the old
  // pair.
  const { body } = await post<{ body: TokenData }>(address, bearer, { refreshToken });
  // Not awaited yet: the requests start with the used token, and the other window's tokens reach
  // the store only 50 ms later.
  const asked = many(3);
  setTimeout(() => store.dispatch(GET_ACCESS_TOKEN_API.success(toSessionTokens(body))), 50);
  expect(outcomes(await settleWithClock(asked))).toEqual(['answered']);
  // The session goes on with the tokens of the other window, not with a pair of its own.
  expect(accessTokenOf(store.getState())).toBe(body.accessToken);
});

test.each([
  ['is renewed', true, 'answered', 0],
  ['ends the session when it can’t be', false, 61398, 1],
])('a token that only the server knows to be at its end %s', async (_, isKnown, outcome, logouts) => {
  // Without its sessions the server refuses the refresh token, so the 401 can't be mended by a
  // grant.
  if (!isKnown) application.gateway.state.sessions = {};
  const path = EndpointConst.CHECK_EMAIL;
  // The time hasn't moved, so the token still looks valid to the application and only this 401
  // tells otherwise. It happens once, so a repeated request gets through.
  application.gateway.troubles.push({ path, mode: 'fail', status: 401, times: 1, ms: 0 });
  const asked = Promise.allSettled([sendRequest(checkEmailExist, email)]);
  expect(outcomes(await settleWithClock(asked))).toEqual([outcome]);
  expect(forcedLogout).toHaveBeenCalledTimes(logouts);
});

test('a guest whose token has grown too old is answered all the same', async () => {
  application.gateway.tokenSeconds.guest = 60;
  // Without an access token the requests fall back to the guest token, which is fetched next and
  // is 61 seconds old when the email is checked.
  store.dispatch(clearAccessToken());
  await sendRequest(authGuestToken, { params: { deviceId: 'phone-1' } });
  pass(61);
  await expect(sendRequest(checkEmailExist, { params: { email: 'a@b.ae' } })).resolves.toMatchObject({
    status: 200,
  });
});

test('a grant that a command has started is the same one', async () => {
  const expired = accessTokenOf(store.getState());
  pass(61);
  const params = {
    isRefreshTokenGrant: true as const,
    refreshToken: refreshTokenOf(store.getState()),
    expiredAccessToken: expired,
  };
  // The command is sent first, and the five requests start while its grant is still running. They
  // have to wait for that one instead of asking for another: a second grant would make the count
  // 2.
  const [, settled] = await Promise.all([sendRequest(getAccessToken, { params }), many(5)]);
  expect(outcomes(settled)).toEqual(['answered']);
  expect(grants()).toBe(1);
});

test.each([
  ['without a network', () => application.setOnline(false), 'NETWORK_ERR'],
  [
    'with a failing server',
    () =>
      application.gateway.troubles.push({ path: 'refreshToken', mode: 'fail', status: 502, times: 1, ms: 0 }),
    502,
  ],
])('%s the waiting requests share the outcome, and the session works again later', async (_, fail, code) => {
  pass(61);
  fail();
  expect(outcomes(await many(20))).toEqual([code]);
  // Without a network nothing reaches the server, so no grant is counted. The 502 is an answer to
  // exactly one grant, which all twenty requests share.
  expect(grants()).toBe(code === 502 ? 1 : 0);
  application.setOnline(true);
  // The failure must leave the refresh token in the store, since this second round renews the
  // session with it.
  expect(outcomes(await many(3))).toEqual(['answered']);
  expect(forcedLogout).not.toHaveBeenCalled();
});

test.each([
  ['in place of an answer is none', 200, 'NETWORK_ERR'],
  ['with a failure leaves its status', 502, 502],
])('a page of some network on the way %s', async (_, status, errorCode) => {
  // The token is still fresh, so the first fetch is the email check itself. With status 200 the
  // body can't be parsed and the request counts as unanswered. With 502 the unreadable body is
  // replaced by an empty one and the status is kept.
  jest.spyOn(application.gateway, 'fetch').mockResolvedValueOnce(new Response('<html>', { status }));
  await expect(checkEmail()).rejects.toMatchObject({ errorCode });
});

/** The login service says this to whoever wants new tokens, until the function is called that this returns. */
function answerGrants(status: number, text: string) {
  const real = globalThis.fetch;
  // Each call builds a new `Response`, because a body can be read only once. Other addresses go to
  // the real function.
  globalThis.fetch = async (address, init) =>
    String(address).endsWith('refreshToken') ? new Response(text, { status }) : real(address, init);
  return () => void (globalThis.fetch = real);
}

// None of these answers is a decision about the session: they are temporary statuses, pages from
// elsewhere, or successes that contain nothing. Compare the next table, where a 401 without a word
// and a body without a token do count as refusals.
test.each([
  ['is busy', 429, '{"message":"Too many requests"}'],
  ['takes too long', 408, ''],
  ['gives way to the page of a hotel', 200, '<html>Welcome</html>'],
  ['is kept away by a page', 403, '<html>Accept our terms</html>'],
  ['says nothing', 200, ''],
  ['says nothing of use', 200, '{}'],
])('nobody is signed out while the login service %s', async (_, status, text) => {
  const letAnswer = answerGrants(status, text);
  pass(61);
  // The error code differs from row to row, so only the lack of an answer is checked.
  expect(outcomes(await settleWithClock(many(2)))).not.toContain('answered');
  expect(forcedLogout).not.toHaveBeenCalled();
  letAnswer();
  // The same session is renewed as soon as the service answers properly, so its refresh token has
  // survived.
  expect(outcomes(await settleWithClock(many(1)))).toEqual(['answered']);
});

test.each([
  ['no longer knows the session', 404, '{"errors":[{"display_message":"There is no such session."}]}'],
  ['refuses in words of its own', 400, '{"error":"invalid_grant"}'],
  ['refuses without a word', 401, ''],
  ['answers without a token', 200, '{"body":{"success":false}}'],
  ['refuses inside a success', 200, '{"errors":[{"display_message":"There is no such session."}]}'],
])('the session ends when the login service %s', async (_, status, text) => {
  const letAnswer = answerGrants(status, text);
  pass(61);
  expect(outcomes(await settleWithClock(many(1)))).toEqual([61398]);
  letAnswer();
  expect(forcedLogout).toHaveBeenCalledTimes(1);
});

test('a refused refresh ends the session once, and nobody’s promise hangs', async () => {
  application.gateway.state.sessions = {};
  pass(61);
  const onFailure = jest.fn();
  // Twelve requests of both kinds, ten direct ones and two commands, wait for the same refused
  // grant.
  const asked = Promise.allSettled([
    sendRequest(getCountryFlagsData, { onFailure }),
    sendRequest(checkEmailExist, { params: { email: 'a+b@c.ae' } }),
    ...Array.from({ length: 10 }, checkEmail),
  ]);
  const settled = await settleWithClock(asked);
  expect(settled.map(one => one.status)).not.toContain('fulfilled');
  expect(grants()).toBe(1);
  expect(forcedLogout).toHaveBeenCalledTimes(1);
  // `velmoBaseInterceptorForAPI` skips the sender's callback for an expired session, but still
  // rejects the promise.
  expect(onFailure).not.toHaveBeenCalled();
  expect(accessTokenOf(store.getState())).toBe('');
});

// These commands are dispatched without a promise around them, so nobody receives the error. The
// session has to end nevertheless.
test.each([
  ['a bare command', () => void store.dispatch(checkEmailExist(email))],
  [
    'a command whose place a newer one has taken',
    () => {
      store.dispatch(checkEmailExist(email));
      setTimeout(() => store.dispatch(checkEmailExist(email)), 50);
    },
  ],
  [
    'a grant',
    () => {
      const refreshToken = refreshTokenOf(store.getState());
      store.dispatch(
        getAccessToken({ params: { isRefreshTokenGrant: true, refreshToken, expiredAccessToken: '' } }),
      );
    },
  ],
])('a refusal ends the session also when %s has met it', async (_, send) => {
  application.gateway.state.sessions = {};
  pass(61);
  send();
  // `send` returns nothing to wait for, so a fixed second has to cover the newer command after 50
  // ms and the refused grant.
  await jest.advanceTimersByTimeAsync(1000);
  expect(forcedLogout).toHaveBeenCalledTimes(1);
});

/**
 * Neither text has the form of a JSON Web Token, so reading it throws before a request can go out.
 */
const damaged = { accessToken: 'damaged', refreshToken: 'damaged' } as TokenData;

test.each([
  [
    'met the end of the session',
    () => (application.gateway.state.sessions = {}),
    expect.objectContaining({ errorCode: 61398 }),
  ],
  [
    'never gone out, since the token can’t be read',
    () => store.dispatch(GET_ACCESS_TOKEN_API.success(toSessionTokens(damaged))),
    expect.any(Error),
  ],
])('a page outside hears that its request has %s', async (_, end, error) => {
  // Kept so that the last line can restore it: `beforeEach` doesn't set the user.
  const { loggedInUser } = store.getState().userReducer;
  store.dispatch(userPreferencesCreators.setLoggedInUserData({ ...emptyLoggedInUser, userId: 'mona' }));
  // Signs the user out before `done`, as a logout does, so the account has already changed when
  // the rejection is due. The promise has to reject all the same.
  forcedLogout.mockImplementation(done => {
    store.dispatch(userPreferencesCreators.setLoggedInUserData(emptyLoggedInUser));
    done();
  });
  end();
  pass(61);
  const sent = velmoBaseInterceptorForAPI(given => store.dispatch(checkEmailExist(given)), email);
  await expect(settleWithClock(sent)).rejects.toEqual(error);
  store.dispatch(userPreferencesCreators.setLoggedInUserData(loggedInUser));
});

test('a token that can’t be read ends the session, and a guest gets another one', async () => {
  store.dispatch(GET_ACCESS_TOKEN_API.success(toSessionTokens(damaged)));
  await expect(settleWithClock(sendRequest(checkEmailExist, email))).rejects.toThrow('Not a JSON Web Token');
  expect(forcedLogout).toHaveBeenCalledTimes(1);
  // Without this the access token would still come before the guest token. A damaged guest token
  // is simply replaced, so the number of logouts stays at 1.
  store.dispatch(clearAccessToken());
  store.dispatch(AUTH_GUEST_TOKEN_API.success({ accessToken: 'damaged' }));
  await expect(settleWithClock(sendRequest(checkEmailExist, email))).resolves.toMatchObject({ status: 200 });
  expect(forcedLogout).toHaveBeenCalledTimes(1);
});

describe('once the person has left', () => {
  // Changes only the user in the store; the tokens stay as they are.
  const beSignedIn = (userId: string) =>
    store.dispatch(userPreferencesCreators.setLoggedInUserData({ ...emptyLoggedInUser, userId }));
  const isLate = (path: string) =>
    application.gateway.troubles.push({ path, mode: 'late', status: 0, times: 1, ms: 500 });

  test('nothing goes out with the token of the next one', async () => {
    beSignedIn('mona');
    pass(61);
    isLate('refreshToken');
    // Turns a rejection into `true` or `false`. An answer would pass through as it is and fail the
    // comparison with `true`.
    const dropped = sendRequest(checkEmailExist, email).catch(isDropped);
    // The grant is still 500 ms away when the user and then the session change. The waiting
    // request must not continue with the new token, so no email check may appear in the list.
    beSignedIn('omar');
    await openSession('501000007');
    expect(await settleWithClock(dropped)).toBe(true);
    expect(application.sent.filter(line => line.includes(EndpointConst.CHECK_EMAIL))).toEqual([]);
  });

  test('the answer changes nothing', async () => {
    beSignedIn('mona');
    isLate(EndpointConst.UPDATE_ZONE);
    const dropped = sendRequest(updateZone, { params: { lat: 25.2, long: 55.3 } }).catch(isDropped);
    // Here the request is already out, and its answer finds nobody signed in. It must not reach
    // the slot.
    beSignedIn('');
    expect(await settleWithClock(dropped)).toBe(true);
    expect(store.getState().epharmacy.updateUserZone?.data).toBeUndefined();
  });
});

test('content is read once within minutes, and what one reader does to it no other one sees', async () => {
  type Slides = { data: { template: object[] } | null };
  const slides = `${EndpointConst.CMS_ONBOARDING_API}ONBOARDING_SCREEN_ZEKO`;
  const first = await getContent<Slides>(slides);
  const { template } = first.data!;
  // Spoils the first reader's answer. If the cache handed out the same object again, `data` would
  // be `null` for the second reader.
  first.data = null;
  expect((await getContent<Slides>(slides)).data!.template).toEqual(template);
  expect(application.sent).toHaveLength(1);
  // Ten minutes outlast the cache, so the next read goes to the server again.
  pass(10 * 60);
  await getContent(slides);
  expect(application.sent).toHaveLength(2);
});

test('the answer to a grant belongs to nobody once the session was cleared', async () => {
  pass(61);
  const running = many(1);
  // The grant is under way when the tokens are cleared. Its late answer must not bring a token
  // back into the store.
  store.dispatch(clearAccessToken());
  await running;
  expect(accessTokenOf(store.getState())).toBe('');
});

test('a newer command silences the older one, but not what somebody waits for', async () => {
  const send = (command: typeof email) => store.dispatch(checkEmailExist(command));
  const settled = jest.fn();
  // Dispatched by its own `send`, so a newer command of the same kind replaces it and its promise
  // never settles. The two from `sendRequest` both get their answers.
  void velmoBaseInterceptorForAPI(send, email).finally(settled);
  const older = sendRequest(checkEmailExist, { params: { email: 'b@b.ae' } });
  const newer = sendRequest(checkEmailExist, { params: { email: 'c@b.ae' } });
  await expect(Promise.all([older, newer])).resolves.toMatchObject([{ status: 200 }, { status: 200 }]);
  expect(settled).not.toHaveBeenCalled();
});

test('what the caller throws on success counts as a failure of the request', async () => {
  const onFailure = jest.fn();
  const thrown = new Error('a screen that is gone');
  // The callback runs before the promise resolves, so its error can still reach `onFailure` and
  // reject the promise. The slot then has to show a finished request without data.
  const onSuccess = () => {
    throw thrown;
  };
  const sent = sendRequest(checkEmailExist, { params: { email: 'a@b.ae' }, onSuccess, onFailure });
  await expect(sent).rejects.toBe(thrown);
  expect(onFailure).toHaveBeenCalledWith(thrown);
  expect(store.getState().velmocore.checkEmailExist).toMatchObject({ isFetching: false, data: null });
});
