import { openSession, startApplication } from '../../../testing/application';
import { settleWithClock } from '../../../testing/clock';
import { store } from '@/base/store/handle';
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
import { refreshTokenOf, tokenRecordOf } from './tokenSelectors';
import { sendRequest } from './wrapper';

let application: Awaited<ReturnType<typeof startApplication>>;
const addresses: string[] = [];

const guestToken = () => tokenRecordOf(store.getState()).token;
const askAsGuest = () => sendRequest(authGuestToken, { params: { deviceId: 'phone-1' } });
const fails = (path: string) =>
  application.gateway.troubles.push({ path, mode: 'fail', status: 500, times: 1, ms: 0 });

beforeAll(async () => {
  application = await startApplication();
  const { fetch } = globalThis;
  globalThis.fetch = (address, init) => {
    addresses.push(String(address));
    return fetch(address, init);
  };
});
beforeEach(() => {
  store.dispatch(clearAccessToken());
  application.gateway.reset();
  addresses.length = 0;
});

describe('the guest token', () => {
  test('is fetched once for all who ask at a time, and each of them is answered', async () => {
    await Promise.all([askAsGuest(), askAsGuest(), askAsGuest()]);
    expect(addresses).toHaveLength(1);
    expect(guestToken()).not.toBe('');
  });

  test('is also fetched for a page that doesn’t name the phone', async () => {
    await sendRequest(authGuestToken);
    expect(guestToken()).not.toBe('');
  });

  test('of the country before never lands on that of the present one', async () => {
    application.gateway.troubles.push({ path: '/ae/', mode: 'late', status: 0, times: 1, ms: 50 });
    const before = askAsGuest();
    const { AE, SA } = environmentDocument(new URL(EndpointConst.BASE_URL).origin);
    fillEndpoints(SA!.prod);
    await askAsGuest();
    const present = guestToken();
    await settleWithClock(before);
    expect(guestToken()).toBe(present);
    fillEndpoints(AE!.prod);
  });

  test('is gone after it was cleared, and after a failed fetch', async () => {
    await askAsGuest();
    store.dispatch(clearGuestToken());
    expect(guestToken()).toBe('');
    await askAsGuest();
    fails('guestToken');
    await expect(askAsGuest()).rejects.toMatchObject({ errorCode: 500 });
    expect(guestToken()).toBe('');
  });
});

test('a code is verified as it is, without a look at an old session', async () => {
  await openSession();
  application.gateway.tokenSeconds.access = -1;
  await openSession();
  addresses.length = 0;
  const params = { mobileNumber: '501000000', countryCode: '+971', otpCode: '000000' };
  await expect(sendRequest(authVerifyOtp, { params })).rejects.toMatchObject({ errorCode: 400 });
  expect(addresses).toEqual([expect.stringContaining('verifyOtp')]);
});

test('a profile confirms its phone by a typed code and its e-mail by the code of a link', async () => {
  await openSession('501000000');
  const patientId = '9715010000000';
  const params = { patientId, phoneNumber: '+971-501000000', email: '' };
  await sendRequest(sendOtp, { params });
  const typed = btoa(`code=${application.gateway.state.outbox[0]!.code}&&PatientId=${patientId}`);
  expect(await sendRequest(verifyOtp, { params: { code: typed } })).toMatchObject({ verified: true });

  await sendRequest(sendOtp, { params: { ...params, email: 'mariam.1000000@example.com' } });
  const link = /code=(\S+)/.exec(application.gateway.state.outbox[0]!.text)![1]!;
  const answer = await sendRequest(verifyEmailWithLink, { params: { token: decodeURIComponent(link) } });
  expect(answer).toMatchObject({ verified: true });
  expect(addresses.at(-1)).toContain(link);
});

test('what the identity service knows stays whole beside local changes, until a read fails', async () => {
  await openSession('501000000');
  const kept = () => serviceDataReducerSelector(store.getState());
  const params = { userId: '9715010000000', address: true, savedCards: true, zone: '' };
  await sendRequest(getCommonServiceData, { params });
  expect(addresses.at(-1)).toMatch(/9715010000000\?address=true&savedCards=true$/);

  store.dispatch(updateIdentityLocalData({ savedCards: [{ cardType: 'VISA' }] }));
  // An answer has the sections that were asked for, and leaves the others.
  await sendRequest(getCommonServiceData, { params: { userId: params.userId, address: true } });
  expect(kept()).toMatchObject({
    addresses: [{ addressType: 'Home' }, {}],
    savedCards: [{ cardType: 'VISA' }],
  });

  fails('identity-service');
  await expect(sendRequest(getCommonServiceData, { params })).rejects.toMatchObject({ errorCode: 500 });
  expect(kept()).toEqual({});
});

test('whoever renews the tokens by hand leaves the session whole', async () => {
  await openSession('501000000');
  const { authRefreshToken } = authService.commands;
  for (const _ of ['once', 'again'])
    await sendRequest(authRefreshToken, { params: { refreshToken: refreshTokenOf(store.getState()) } });
  const { refreshToken } = Object.values(application.gateway.state.sessions)[0]!;
  expect(refreshTokenOf(store.getState())).toBe(refreshToken);
});

test('what pages keep of a person for each other is added to, replaced, and reset with what the server knows', async () => {
  await openSession('501000000');
  await sendRequest(getCommonServiceData, { params: { userId: '9715010000000', address: true } });
  const kept = () => commonServiceSelector(store.getState());
  const initial = kept();
  store.dispatch(setCommonServiceData({ wishlist: ['sku'] }));
  expect(kept()).toEqual({ ...initial, wishlist: ['sku'] });
  store.dispatch({ type: WISHLIST_DATA, data: { wishlist: ['other'] } });
  expect(kept()).toEqual({ wishlist: ['other'] });
  store.dispatch(commonService.commands.resetIdentityLocalData());
  expect([kept(), serviceDataReducerSelector(store.getState())]).toEqual([initial, {}]);
});
