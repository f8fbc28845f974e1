import { createFieldSlice } from '../fields';
import type { RootState } from '../state';
import { emptyGuestUser, emptyLoggedInUser, likeUser } from './user';

type Fields = Record<string, any>;

const codeOrNone = (code: unknown) => (typeof code === 'string' ? code : null);

/** What the application keeps about its user between runs. */
const slice = createFieldSlice(
  ['userReducer'],
  {
    isOnboardingDisplayed: { initial: false, sets: { setOnboardingDisplayed: 'SET_ONBOARDING_DISPLAY' } },
    isLocationPermissionRequired: {
      initial: true,
      sets: { setIsLocationPermissionRequired: 'SET_LOCATION_PERMISSION_REQUIRED' },
    },
    viewHeight: { initial: '' as number | string, sets: { setViewHeight: 'SET_VIEW_HEIGHT' } },
    preLoginCache: { initial: {} as Fields, sets: { setPreLoginCache: 'SET_PRE_LOGIN_CACHE' } },
    loggedInUser: {
      initial: emptyLoggedInUser,
      sets: { setLoggedInUserData: 'SET_LOGGED_IN_USER_DATA' },
      mend: likeUser(emptyLoggedInUser),
      owner: 'account',
    },
    guestUser: {
      initial: emptyGuestUser,
      sets: { setGuestUserData: 'SET_GUEST_USER_DATA' },
      mend: likeUser(emptyGuestUser),
      owner: 'account',
    },
    epharmacyUserAddress: {
      initial: {} as Fields,
      sets: { setEpharmacyUserAddress: 'SET_USER_EPHARM_ADDRESS' },
    },
    records: {
      initial: [] as any[],
      sets: { setWaitingRoomRecord: 'SET_WAITINGROOM_RECORD' },
      owner: 'patient',
    },
    selectedRecordChip: { initial: '', on: ['SET_RECORDS_CHIP'], owner: 'account' },
    selectedAppointmentChip: { initial: '', on: ['SET_APPOINTMENT_CHIP'], owner: 'account' },
    focusedEpharmacyTab: { initial: '', sets: { setFocusedEpharmacyTab: 'SET_FOCUSED_EPHARMACY_TAB' } },
    defaultLandingHomePage: {
      isMixed: true,
      initial: true as any,
      sets: { setDefaultLandingHomePage: 'SET_DEFAULT_LANDING_HOME_PAGE' },
    },
    myCartRedirectionPage: {
      initial: {} as Fields,
      sets: { setEpharmacyMyCartRedirection: 'SET_MY_CART_REDIRECTION_PAGE' },
    },
    uploadDocument: {
      isMixed: true,
      initial: [] as any,
      sets: { setUploadDocument: 'SET_UPLOAD_DOCUMENT' },
      owner: 'patient',
    },
    uploadErx: { initial: {} as Fields, sets: { setPrescriptionErxRedirection: 'SET_PRESCRIPTIONERX' } },
    feedBackDisplay: { initial: false, on: ['SET_FEEDBACK_DISPLAY'], owner: 'account' },
    isNotificationEnabled: {
      initial: false,
      sets: { setNotificationDeniedPermission: 'SET_NOTIFICATION_DENIED_PERMISSION' },
    },
    isNotificationPermissionAsked: {
      initial: false,
      // The blank is part of the type.
      sets: { setIsNotificationPermissionAsked: ' SET_NOTIFICATION_PERMISSION_ASKED' },
    },
    searchTermResponse: {
      initial: {} as Fields,
      sets: { setSearchTermResponse: 'SET_SEARCH_TERM_RESPONSE' },
      owner: 'account',
    },
    hasUserSeenToggled: { initial: false, sets: { setIsToggledRequired: 'SET_IF_USER_HAS_SEEN_TOGGLED' } },
    hasUserSeenRxPopup: {
      initial: false,
      sets: { setIfUserHasSeenRXPopup: 'SET_IF_USER_HAS_SEEN_RX_POPUP' },
    },
    wishlistRedirection: {
      initial: {} as Fields,
      sets: { setWhislistRedirection: 'SET_WHISHLIST_REDIRECTION' },
    },
    gaInitiationSource: {
      isMixed: true,
      initial: '' as '' | { initiationSource: string },
      sets: { setGAInitiationSource: 'SET_GA_INITIATION_SOURCE' },
    },
    appointmentRedirectionPage: { initial: {} as Fields, on: ['SET_HC_APPOINTMENTS_REDIRECTION_PAGE'] },
    healthProfile: {
      isMixed: true,
      initial: false as any,
      sets: { setHealthProfile: 'SET_HEALTH_PROFILE' },
      owner: 'patient',
    },
    healthProfileConfig: {
      initial: [] as any[],
      sets: { setHealthProfileConfig: 'SET_HEALTH_PROFILE_CONFIG' },
    },
    updateTime: {
      isMixed: true,
      initial: '' as any,
      sets: { setUpdateTime: 'SET_UPDATE_TIME' },
      owner: 'account',
    },
    updateCartTime: {
      initial: new Date().toISOString(),
      sets: { setCartUpdateTime: 'SET_CART_UPDATE_TIME' },
    },
    zoneData: { isMixed: true, initial: '' as any, sets: { setZoneInRedux: 'SET_ZONE_DATA' } },
    isKSAOnBoardingDisplayed: {
      initial: false,
      sets: { setKSAOnboardingDisplayed: 'SET_WALKTHROUGH_DISPLAY' },
    },
    storedLanguageCode: {
      initial: null as string | null,
      sets: { setReduxLanguageCode: 'SET_LANGUAGE_CODE' },
      mend: codeOrNone,
    },
    storedCountryCode: {
      initial: null as string | null,
      sets: { setReduxCountryCode: 'SET_COUNTRY_CODE' },
      mend: codeOrNone,
    },
    hpSummaryData: {
      initial: [] as any[],
      sets: { setHPSummaryData: 'SET_HP_SUMMARY_DATA' },
      owner: 'patient',
    },
    isInsiderEnabled: { initial: true, on: ['SET_INSIDER_ENABLED'] },
    isFirstOrder: { initial: true, sets: { setIsFirstOrder: 'IS_FIRST_ORDER' }, owner: 'account' },
    careviaRedirectionPage: {
      initial: {} as Fields,
      sets: { setPackageCheckoutRedirection: 'SET_PACKAGE_CHECKOUT_REDIRECTION_PAGE' },
    },
    reviveSuggestions: {
      initial: {} as Fields,
      sets: { setReviveSuggestedProducts: 'SET_REVIVE_SUGGESTED_PRODUCTS' },
      owner: 'patient',
    },
    guestCheckoutRedirectionPage: {
      initial: undefined as Fields | undefined,
      on: ['SET_GUEST_CHECKOUT_REDIRECTION_PAGE'],
    },
    healthProfilePage: {
      initial: undefined as { page?: string } | undefined,
      sets: { setHealhProfileRedirection: 'SET_HEALTH_PROFILE_REDIRECTION_PAGE' },
    },
  },
  {
    RESET_LOGGED_IN_DATA: preferences => ({
      ...preferences,
      zoneData: '',
      loggedInUser: emptyLoggedInUser,
      healthProfile: false,
      reviveSuggestions: {},
      isFirstOrder: true,
    }),
  },
);

export type UserPreferences = typeof slice.initial;
export const userPreferencesPart = slice.part;
export const userPreferencesCreators = slice.creators;

export const selectUserDataReducer = (state: RootState) => state.userReducer;

/** For components: each gives a selector of its field. */
const reads =
  <Name extends keyof UserPreferences>(name: Name) =>
  () =>
  (state: RootState) =>
    selectUserDataReducer(state)[name];

export const loggedInUserSelector = reads('loggedInUser');
export const guestUserSelector = reads('guestUser');
export const epharmacyUserAddressSelector = reads('epharmacyUserAddress');
export const epharmacyAddressSelector = epharmacyUserAddressSelector;
export const isLocationPermissionSelector = reads('isLocationPermissionRequired');
export const zoneReduxSelector = reads('zoneData');
export const myCartRedirectionPageSelector = reads('myCartRedirectionPage');
export const packageCheckoutRedirectionSelector = reads('careviaRedirectionPage');
export const prescriptionErxPageSelector = reads('uploadErx');
export const uploadDetailData = reads('uploadDocument');
export const waitingRoomRecords = reads('records');
export const healthProfileConfigSelector = reads('healthProfileConfig');
export const hpSummaryDataSelector = reads('hpSummaryData');
export const isFirstOrderSelector = reads('isFirstOrder');

/** The account holder's own profile, whichever is in use. */
export const primaryUserSelector = () => (state: RootState) => {
  const { userProfileList, primaryUserId } = selectUserDataReducer(state).loggedInUser;
  return userProfileList.find(({ resource }) => resource.id === primaryUserId)?.resource;
};

declare module '@/base/store/state' {
  interface RootState {
    userReducer: UserPreferences;
  }
}
