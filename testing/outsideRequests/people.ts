/*
 * Gathers example requests about accounts, sign-in, profiles, notification settings and banners
 * into one list. Rows built by `createExamples` dispatch the command of the same name and find
 * their slots through its success signal. Two rows at the front are written by hand, because they
 * dispatch to the store without a request. An empty object stands for a command that needs no
 * parameters.
 */
import { store } from '@/base/store/store';
import { notificationSettings } from '@/features/account/data/notificationSettings';
import { banners } from '@/features/activities/data/banners';
import { commonPages } from '@/features/content/data/pages';
import { masterLists } from '@/features/person/data/masterLists';
import { onboarding } from '@/features/person/data/onboarding';
import { profiles } from '@/features/person/data/profiles';
import { account } from '@/server/network/account';
import { authService } from '@/server/network/authService';
import { commonService } from '@/server/network/commonService';
import { nationalId } from '@/server/network/nationalId';
import { refreshTokenOf } from '@/server/network/tokenSelectors';
import { createExamples, type RequestExample } from './examples';

/**
 * Made of the digits in `mobile`: 971, then 501000000, then one more 0.
 */
const userId = '9715010000000';
const mobile = { mobileNumber: '501000000', countryCode: '+971' };
const phone = { userId, deviceID: 'phone-1' };

/**
 * These two commands send no request: one clears stored data, and the slot of the other one is filled by other code.
 */
const withoutServer: RequestExample[] = [
  {
    name: 'resetIdentityLocalData',
    // Ignores `onSent`, as no request is ever running; a caller that waits for that callback would
    // wait forever. The empty slot list says that there is no request state to look at afterwards.
    send: async () => store.dispatch(commonService.commands.resetIdentityLocalData()),
    slots: () => [],
  },
  {
    name: 'getLoginType',
    // Dispatches the success signal itself with a ready answer, so the slot is filled without the
    // command. `slots` reads the store when it is called, so it has to be called after `send` to
    // see this result.
    send: async () => store.dispatch(account.signals.getLoginType.success({ type: 'otp' })),
    slots: () => [account.slots.getLoginType(store.getState())],
  },
];

export const people = [
  ...withoutServer,
  ...createExamples(account, {
    getEmailData: { params: { patientId: userId } },
    requestDeleteAccount: { params: { userId, reason: 'I have moved' } },
  }),
  ...createExamples(authService, {
    authRefreshToken: {
      // A getter, because this list is built when the module loads, and a token read then would be
      // missing or outdated. `createExamples` passes the object on without copying it, so the
      // token is taken from the store only once the parameters are read during sending.
      get params() {
        return { refreshToken: refreshTokenOf(store.getState()) };
      },
    },
    authVerifyEmail: { params: { ...mobile, email: 'mariam@example.com' } },
    authResendEmailPassword: { params: mobile },
    authUpdateEmail: { params: { ...mobile, email: 'mariam@example.com' } },
    authVerifyUaePass: { params: { ...mobile, code: 'C1' } },
    authNotYouRegistration: { params: mobile },
  }),
  ...createExamples(nationalId, {
    getUaePassRedirectUrl: {},
    getUaePassRedirectConfig: {},
    uaePassUpsertUserData: { params: { userId } },
    uaePassLoginAccessCode: { params: { accessCode: 'C1' } },
    getUaePassLogoutRedirectUrl: {},
  }),
  ...createExamples(profiles, {
    guestCheckoutRegister: { params: mobile },
    guestCheckoutAddUserInfo: { params: { params: { id: 'G1', data: { firstName: 'Mona' } } } },
    getGuestUserRegistrationStatus: { params: { userId } },
  }),
  ...createExamples(masterLists, { getCitiesData: {} }),
  ...createExamples(onboarding, { getOnboadingCountriesList: {}, getOnboadingData: {} }),
  ...createExamples(notificationSettings, {
    enableBiometricSettings: { params: phone },
    deleteBiometricSettings: { params: phone },
  }),
  ...createExamples(commonPages, { callCMSGetAccessToken: {} }),
  ...createExamples(banners, {
    getBanners: {},
    getBannersTop: {},
    getBannersMiddle: {},
    getBannersBottom: {},
    getBannersQuickBooking: {},
    getBannersWeb: { params: { bannerId: 'summer' } },
    getHomeScreenBanner: { params: { page: 'home' } },
    getPharmacyHomeScreenBanner: { params: { page: 'pharmacy' } },
    getRxPreorder: {},
  }),
];
