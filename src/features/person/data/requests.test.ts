/*
 * Sends the app's requests through `sendRequest` and checks what reaches `fetch`: the end of the
 * address and the kind of credential. After startup and sign-in, a wrapper around `fetch` notes
 * each call and passes it on, and the list of calls is emptied before each test. Further tests
 * cover requests refused for an empty id, the data and fetching flag that a slot keeps in the
 * store, and parameters that only the compiler checks. All of them share one store, so what an
 * earlier test has stored is still there for the later ones.
 */
import { store } from '@/base/store/store';
import { getNotificationSettings } from '@/features/account/data/notificationSettings';
import { getLoyaltyCustomer, getNewRewardix } from '@/features/loyalty/data/loyalty';
import {
  getAllReferrals,
  getReferralCode,
  referralEligibilitySelector,
} from '@/features/loyalty/data/referrals';
import {
  deleteSavedCardV2,
  getCardStatus,
  getSavedCardsV2,
  markSavedCardAsDefaultV2,
} from '@/features/payment/data/savedCards';
import { getNPSMyOrderJson, NPSCheck } from '@/features/surveys/data/surveys';
import { appConfig, getAppConfig, getSpecificAppConfig } from '@/server/configuration/appConfig';
import { sendRequest } from '@/server/network/sendRequest';
import { openSession, startApplication } from '../../../../testing/application';
import { getCityList } from './masterLists';
import { getOnboadingDataCMS, updateLoginTimeStamp } from './onboarding';
import {
  checkPatientInTavrinHis,
  deleteProfile,
  editProfile,
  getPatientProfile,
  getPatientProfileList,
  profiles,
} from './profiles';

/**
 * Filled by the wrapper below. `credential` holds only the scheme, never the token, and is
 * undefined if the request has no authorization header.
 */
const sentRequests: { address: string; credential?: string }[] = [];

beforeAll(async () => {
  await startApplication();
  await openSession();
  // Taken after startup and sign-in, so the wrapper passes calls on to whichever `fetch` is in
  // place by then.
  const { fetch } = globalThis;
  globalThis.fetch = (address, init) => {
    // Building a `Request` lets the header be read in whichever form and case `init` gives it.
    // "Bearer abc" becomes "Bearer".
    const credential = new Request(address as string, init).headers.get('authorization')?.split(' ')[0];
    sentRequests.push({ address: address as string, credential });
    return fetch(address, init);
  };
});
// Setting the length empties the same array that the wrapper pushes to. `void` keeps the hook from
// returning the 0.
beforeEach(() => void (sentRequests.length = 0));

/**
 * Without `as const`, the type of `_query` would widen to any string.
 */
const hospitalQuery = { _query: 'checkPatientInHis', userId: '42' } as const;

// Each row holds the call, the expected end of the address and, if it isn't "Bearer", the
// credential. The rows also pin down how parameters are written: no `params` gives no question
// mark, while an empty object leaves a bare one. The empty `mobile` and the absent state are left
// out of the query. The card id "a/b" is encoded as "a%2Fb", but the phone number, already encoded
// by the caller, must not be encoded twice.
test.each<[() => Promise<unknown>, string, string?]>([
  [
    () => sendRequest(getPatientProfile, { params: { resourceType: 'Patient', userId: '42' } }),
    '/Patient/42',
  ],
  [
    () => sendRequest(getPatientProfile, { params: hospitalQuery }),
    '/Patient/?_query=checkPatientInHis&userId=42',
  ],
  [() => sendRequest(getPatientProfileList, { phone: '%2B971-501' }), '/Patient?mobile=%2B971-501'],
  [() => sendRequest(checkPatientInTavrinHis, { params: {} }), '/Patient/?'],
  [() => sendRequest(getAppConfig), '/configuration'],
  [() => sendRequest(getAppConfig, { params: {} }), '/configuration?'],
  [() => sendRequest(getSpecificAppConfig, { params: { name: 'faq' } }), '/configuration?name=faq'],
  [() => sendRequest(getCityList, { params: { country: 1 } }), '/cities?countryId=1'],
  [
    () => sendRequest(getCityList, { params: { country: 1, state: 'DU' } }),
    '/cities?countryId=1&stateCode=DU',
  ],
  [
    () => sendRequest(getNotificationSettings, { params: { userId: '42', params: { userType: 'PATIENT' } } }),
    '/42?userType=PATIENT',
  ],
  [() => sendRequest(updateLoginTimeStamp), '/login-timestamp'],
  [() => sendRequest(getSavedCardsV2, { params: { userId: '42' } }), '/v2/cards?userId=42'],
  [
    () =>
      sendRequest(markSavedCardAsDefaultV2, { params: { userId: '42', cardId: 'a/b', markDefault: true } }),
    '/v2/cards/42/a%2Fb/markDefault?markDefault=true',
  ],
  [() => sendRequest(getCardStatus, { params: { order_ref_id: 'R1' } }), '/cards/order/R1?'],
  [() => sendRequest(getLoyaltyCustomer, { params: { patientId: '42' } }), '/customer?patientId=42'],
  [
    () => sendRequest(getNewRewardix, { params: { userId: '42', mobile: '', checkUserEligibility: 'TRUE' } }),
    '/v2/customer?userId=42&checkUserEligibility=TRUE',
  ],
  [() => sendRequest(getReferralCode, { params: { userId: '' } }), '/referral/'],
  [
    () =>
      sendRequest(getAllReferrals, { params: { userId: '0', page: 1, pageSize: 20, showUserData: true } }),
    '/info/0?page=1&pageSize=20&showUserData=true',
  ],
  [
    () => sendRequest(NPSCheck, { params: { orderId: '7', eventName: 'delivered' } }),
    '/feedback/7/delivered',
  ],
  [
    () =>
      sendRequest(getNPSMyOrderJson, {
        params: { customer_id: '42', status: 'DELIVERED', size: 1, userId: '42' },
      }),
    '/orders?customer_id=42&status=DELIVERED&size=1',
  ],
  // Public files need no token.
  [
    () => sendRequest(getOnboadingDataCMS, { params: 'LIPID_PROFILE_BLOG' }),
    '/LIPID_PROFILE_BLOG',
    'no credential',
  ],
])('request %# goes to its address', async (send, end, credential = 'Bearer') => {
  // Only the sending matters here, so a failed answer is ignored. A request that fails before it
  // is sent is still caught by the length check below.
  await send().catch(() => {});
  expect(sentRequests).toHaveLength(1);
  // Compares just the tail, so the host and base path don't matter. For "/Patient/?" these are the
  // last 10 characters.
  expect(sentRequests[0]!.address.slice(-end.length)).toBe(end);
  // A missing header is turned into a text because a row can't expect undefined: that would bring
  // back the default, "Bearer".
  expect(sentRequests[0]!.credential ?? 'no credential').toBe(credential);
});

// In each row the id that names the record is empty. For the saved card that is `cardId`, while
// `userId` is filled in.
test.each([
  () => sendRequest(deleteProfile, { params: { id: '' } }),
  () => sendRequest(editProfile, { params: { resourceType: 'Patient', id: '' } }),
  () => sendRequest(getPatientProfile, { params: { userId: '' } }),
  () => sendRequest(deleteSavedCardV2, { params: { userId: '42', cardId: '' } }),
])('request %# isn’t sent without an id, since the server could apply it to all patients', async send => {
  // `toThrow` looks for "id" anywhere in the message. The empty list then shows that the request
  // was stopped before it reached `fetch`.
  await expect(send()).rejects.toThrow('id');
  expect(sentRequests).toEqual([]);
});

test('after a failed request, the last answer still tells whether the hospital has the patient', async () => {
  const { fetch } = globalThis;
  const fail = () => Promise.reject(new TypeError('Network request failed'));
  // The first round stores an answer and the second fails like a lost connection. The order
  // matters, since the test is about what the failure leaves behind.
  for (const answer of [async () => Response.json({ userExistInTavrin: true }), fail]) {
    globalThis.fetch = answer;
    await sendRequest(checkPatientInTavrinHis, { params: { userId: '42' } }).catch(() => {});
  }
  // Put back before the assertion, so that a failure there doesn't leave later tests with the
  // rejecting `fetch`.
  globalThis.fetch = fetch;
  const { data } = profiles.slots.checkPatientInTavrinHis(store.getState());
  expect(data).toMatchObject({ userExistInTavrin: true });
});

test('whether friends can be invited is undefined before it is read', () => {
  // The store is the one used by the tests above, so this holds only while none of them fills what
  // the selector reads.
  expect(referralEligibilitySelector()(store.getState())).toBeUndefined();
});

test('a request without the loader doesn’t count as fetching in its slot', async () => {
  // A function, so that each call reads the current state instead of the first one.
  const isFetching = () => appConfig.slots.getSpecificAppConfig(store.getState()).isFetching;
  const params = { name: 'secure_points' };
  // Not awaited yet, because the flag has to be read while the request is still under way.
  const requestWithoutLoader = sendRequest(getSpecificAppConfig, { params, showLoader: false });
  expect(isFetching()).toBe(false);
  // Finishes the first request before the second starts, so the next check can only concern the
  // one with the loader.
  await requestWithoutLoader;
  const requestWithLoader = sendRequest(getSpecificAppConfig, { params });
  expect(isFetching()).toBe(true);
  await requestWithLoader;
});

test('the compiler reports missing parameters of a request', () => {
  const incomplete = [
    // @ts-expect-error The id is missing.
    () => sendRequest(deleteProfile),
    // @ts-expect-error "params" is misspelt.
    () => sendRequest(deleteProfile, { parms: { id: '42' } }),
    // @ts-expect-error "phone" is missing.
    () => sendRequest(getPatientProfileList),
    // @ts-expect-error Likewise without `sendRequest`.
    () => store.dispatch(getPatientProfileList({ showLoader: false })),
  ];
  // At run time this only counts the functions, so a runner that strips types without checking
  // them passes either way.
  expect(incomplete).toHaveLength(4);
});
