/*
 * Runs the token, code and user data requests through `sendRequest` against a started application,
 * and checks both what reaches the network and what the store holds afterwards. One application,
 * one store and one list of requested addresses serve the whole file. Before each test the access
 * token is cleared, the gateway reset and the list emptied, so a test opens its own session where
 * it needs one. Failures and delays are queued at the gateway before the request that should meet
 * them.
 */
import { store } from '@/base/store/store';
import { openSession, startApplication } from '../../../testing/application';
import { settleWithClock } from '../../../testing/clock';
import { clearAccessToken } from './account';
import {
  authGuestToken,
  authService,
  authVerifyOtp,
  clearGuestToken,
  verifyEmailWithLink,
} from './authService';
import {
  commonService,
  commonServiceSelector,
  getCommonServiceData,
  serviceDataReducerSelector,
  setCommonServiceData,
  updateIdentityLocalData,
  WISHLIST_DATA,
} from './commonService';
import { EndpointConst, fillEndpoints } from './endpoints/endpoints';
import { environmentDocument } from './endpoints/environmentDocument';
import { sendOtp, verifyOtp } from './otp';
import { sendRequest } from './sendRequest';
import { refreshTokenOf, tokenRecordOf } from './tokenSelectors';

let application: Awaited<ReturnType<typeof startApplication>>;
const addresses: string[] = [];

const getToken = () => tokenRecordOf(store.getState()).token;
const requestGuestToken = () => sendRequest(authGuestToken, { params: { deviceId: 'phone-1' } });
const failOnce = (path: string) =>
  application.gateway.simulatedFailures.push({ path, mode: 'fail', status: 500, times: 1, ms: 0 });

beforeAll(async () => {
  application = await startApplication();
  // Taken out before the assignment below, since the wrapper would otherwise call itself without
  // end.
  const { fetch } = globalThis;
  globalThis.fetch = (address, init) => {
    addresses.push(String(address));
    return fetch(address, init);
  };
});
beforeEach(() => {
  store.dispatch(clearAccessToken());
  application.gateway.reset();
  // Emptied in place, since the wrapper around `fetch` keeps pushing to this same array.
  addresses.length = 0;
});

describe('the guest token', () => {
  test('is requested once for several callers, and each of them gets an answer', async () => {
    // All three start before any of them is awaited. Run one after the other, they wouldn't show
    // that callers share a request.
    await Promise.all([requestGuestToken(), requestGuestToken(), requestGuestToken()]);
    expect(addresses).toHaveLength(1);
    expect(getToken()).not.toBe('');
  });

  test('is also requested for a page that doesn’t pass the id of the phone', async () => {
    await sendRequest(authGuestToken);
    expect(getToken()).not.toBe('');
  });

  test('of the previous country never replaces the one of the current country', async () => {
    application.gateway.simulatedFailures.push({ path: '/ae/', mode: 'late', status: 0, times: 1, ms: 50 });
    // Started under the old endpoints and not awaited, so its delayed answer is still outstanding
    // when the country changes.
    const previousRequest = requestGuestToken();
    const { AE, SA } = environmentDocument(new URL(EndpointConst.BASE_URL).origin);
    fillEndpoints(SA!.prod);
    await requestGuestToken();
    const currentToken = getToken();
    await settleWithClock(previousRequest);
    expect(getToken()).toBe(currentToken);
    // The endpoints are shared by the whole file and `beforeEach` doesn't set them, so the first
    // country is put back here.
    fillEndpoints(AE!.prod);
  });

  test('is gone after it was cleared, and after a failed request', async () => {
    await requestGuestToken();
    store.dispatch(clearGuestToken());
    expect(getToken()).toBe('');
    await requestGuestToken();
    // Queued only now, because the single failure would otherwise hit the request above. That
    // request stored a token, so the empty text at the end shows that a failure removes it.
    failOnce('guestToken');
    await expect(requestGuestToken()).rejects.toMatchObject({ errorCode: 500 });
    expect(getToken()).toBe('');
  });
});

test('a code is verified without checking the token of an old session', async () => {
  await openSession();
  // With a lifetime of minus one second, the token of the next session has expired from the start.
  application.gateway.tokenSeconds.access = -1;
  await openSession();
  addresses.length = 0;
  const params = { mobileNumber: '501000000', countryCode: '+971', otpCode: '000000' };
  await expect(sendRequest(authVerifyOtp, { params })).rejects.toMatchObject({ errorCode: 400 });
  // The list must match as a whole, so a renewal of the expired token before or after the attempt
  // would fail here.
  expect(addresses).toEqual([expect.stringContaining('verifyOtp')]);
});

test('a user confirms the phone number by typing a code, and the e-mail address by opening a link', async () => {
  await openSession('501000000');
  const patientId = '9715010000000';
  const params = { patientId, phoneNumber: '+971-501000000', email: '' };
  await sendRequest(sendOtp, { params });
  const encodedCode = btoa(`code=${application.gateway.state.outbox[0]!.code}&&PatientId=${patientId}`);
  expect(await sendRequest(verifyOtp, { params: { code: encodedCode } })).toMatchObject({ verified: true });

  await sendRequest(sendOtp, { params: { ...params, email: 'mariam.1000000@example.com' } });
  const link = /code=(\S+)/.exec(application.gateway.state.outbox[0]!.text)![1]!;
  // The link carries the code percent-encoded, and the request encodes it again: a `%3D` becomes
  // `=` here and `%3D` in the address. Passed on undecoded, it would turn into `%253D`.
  const answer = await sendRequest(verifyEmailWithLink, { params: { token: decodeURIComponent(link) } });
  expect(answer).toMatchObject({ verified: true });
  expect(addresses.at(-1)).toContain(link);
});

test('the identity service’s data keeps local changes, until a request fails', async () => {
  await openSession('501000000');
  const getStoredData = () => serviceDataReducerSelector(store.getState());
  const params = { userId: '9715010000000', address: true, savedCards: true, zone: '' };
  await sendRequest(getCommonServiceData, { params });
  expect(addresses.at(-1)).toMatch(/9715010000000\?address=true&savedCards=true$/);

  store.dispatch(updateIdentityLocalData({ savedCards: [{ cardType: 'VISA' }] }));
  // An answer has the sections that were asked for, and leaves the others.
  await sendRequest(getCommonServiceData, { params: { userId: params.userId, address: true } });
  // The cards are the local ones, as this request asked for addresses only. `toMatchObject` still
  // compares the length of a list, so there must be exactly two addresses, and `{}` accepts
  // whatever the second contains.
  expect(getStoredData()).toMatchObject({
    addresses: [{ addressType: 'Home' }, {}],
    savedCards: [{ cardType: 'VISA' }],
  });

  failOnce('identity-service');
  await expect(sendRequest(getCommonServiceData, { params })).rejects.toMatchObject({ errorCode: 500 });
  expect(getStoredData()).toEqual({});
});

test('a page that renews the tokens itself doesn’t break the session', async () => {
  await openSession('501000000');
  const { authRefreshToken } = authService.commands;
  // The refresh token is read from the store in each round, so the second round uses what the
  // first one stored.
  for (const _ of ['once', 'again'])
    await sendRequest(authRefreshToken, { params: { refreshToken: refreshTokenOf(store.getState()) } });
  const { refreshToken } = Object.values(application.gateway.state.sessions)[0]!;
  expect(refreshTokenOf(store.getState())).toBe(refreshToken);
});

test('the data that outside pages store for each other can be extended, replaced and reset', async () => {
  await openSession('501000000');
  await sendRequest(getCommonServiceData, { params: { userId: '9715010000000', address: true } });
  const getSharedData = () => commonServiceSelector(store.getState());
  const initial = getSharedData();
  store.dispatch(setCommonServiceData({ wishlist: ['sku'] }));
  expect(getSharedData()).toEqual({ ...initial, wishlist: ['sku'] });
  // Unlike the action before, this one replaces the data as a whole, so nothing of `initial` is
  // merged in.
  store.dispatch({ type: WISHLIST_DATA, data: { wishlist: ['other'] } });
  expect(getSharedData()).toEqual({ wishlist: ['other'] });
  store.dispatch(commonService.commands.resetIdentityLocalData());
  expect([getSharedData(), serviceDataReducerSelector(store.getState())]).toEqual([initial, {}]);
});
