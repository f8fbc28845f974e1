/*
 * Keeps one record of session data, and gets its reducer part, action creators and selectors from
 * a single table. Creators make the actions that change a field, and the selectors read the result
 * from the same path in the state. Fields that use `notBegun` are undefined until a journey is
 * saved, while others, such as `guestAppointment`, start as an empty record, so a check for a
 * saved journey depends on the field. The handler of `CLEAR_LOGGED_IN_FLAG` returns the initial
 * record, so it concerns all fields and not just a flag.
 */
import { createFieldSlice } from '../fields';
import type { RootState } from '../state';

/**
 * Joined to a journey's own type, this lets a screen save further members, which readers get as
 * unknown.
 */
type Fields = Record<string, unknown>;

/** The initial value of a field for something that a guest has begun and continues after signing in. */
const notBegun = <Journey extends object>(): (Journey & Fields) | undefined => undefined;

/**
 * This key and the next serve both as the slice's path and in the selector below. The state's type
 * at the end of the file spells them out again, so a renamed key has to change there, too.
 */
export const APP_USER_DATA = 'AppReducer';
export const REDUCER_USER_DATA = 'userData';

/** Flags of the current session, and journeys that continue after the sign-in. */
const slice = createFieldSlice(
  ['app', APP_USER_DATA, REDUCER_USER_DATA],
  {
    isGuestUser: { initial: true, sets: { setGuestUser: 'SET_GUEST_USER' }, from: 'isGuestUser' as const },
    isLoggedinUser: {
      initial: false,
      sets: { setLoggedInUser: 'SET_LOGGED_IN_USER' },
      from: 'isLoggedinUser' as const,
    },
    shouldDisplayPatientProfileDialog: {
      initial: false,
      sets: { setPatientProfileDialog: 'SET_PATIENT_PROFILE_DIALOG' },
    },
    selectedProfile: { initial: {} as Fields },
    unreadNotificationCount: {
      initial: 0,
      sets: { setUnreadNotificationCount: 'SET_UNREAD_NOTIFICATION_COUNT' },
    },
    userLocation: { initial: { lat: '25.1850096', long: '55.2655971' }, on: ['SET_LOCATION_DATA'] },
    guestAppointment: { initial: {} as Fields, sets: { setGuestAppointment: 'SET_GUEST_APPOINTMENT' } },
    homecareSlotDetail: { initial: {} as Fields, sets: { setHomecareSlot: 'SET_HOMECARE_SLOT_DETAILS' } },
    loginStatus: {
      initial: false,
      sets: { setLoginStatus: 'SET_LOGIN_STATUS' },
      from: 'loginStatus' as const,
    },
    biometricPermModal: {
      initial: true,
      sets: { setBiometricPermissionModal: 'SET_BIOMETRIC_PERMISSION_MODAL' },
    },
    profileSwitch: {
      isMixed: true,
      initial: false as false | string,
      sets: { setProfileSwitch: 'SET_PROFILE_SWITCH' },
    },
    showLinkedProfiles: {
      initial: null as string | null,
      sets: { setShowLinkedProfiles: 'SET_SHOW_LINKED_PROFILES' },
    },
    securePopUp: { initial: false, sets: { setSecurePopUpStatus: 'SET_SECURE_POPUP_STATUS' } },
    profileStatus: { initial: '', sets: { setProfileStatus: 'SET_PROFILE_STATUS' } },
    azureID: { initial: '', sets: { setUserAzureID: 'SET_USER_AZURE_ID' } },
    headerCache: { initial: null as unknown, sets: { setHeaderCache: 'SET_HEADER_CACHE' } },
    uaePassBookingFlow: { initial: false, sets: { setUAEPassBookingFlow: 'SET_UAE_PASS_BOOKING_FLOW' } },
    // Five screens ask a guest to sign in. Afterwards the last of them opens again.
    guestLogin: {
      initial: notBegun<{ isFromGuestScreen?: string; AppointmentType?: string }>(),
      sets: {
        setGuestRecordLogin: 'SET_GUEST_RECORD_LOGIN',
        setGuestAppointmentLogin: 'SET_GUEST_APPOINTMENT_LOGIN',
        setGuestPaymentLogin: 'SET_GUEST_PAYMENT_LOGIN',
        setGuestAddress: 'SET_GUEST_ADDRESS_LOGIN',
        setGuestMyInsuranceLogin: 'SET_GUEST_MYINSURANCE_LOGIN',
      },
    },
    slotDetails: {
      initial: notBegun<{ doctorId?: string; cachedAppointmentJourney?: unknown }>(),
      sets: { setAppointmentSlotDetails: 'SET_APPOINTMENT_SLOT_DETAILS' },
    },
    packageDetails: {
      initial: notBegun<{ packageId?: string; facilityID?: string; cachingFlow?: boolean }>(),
      sets: { setCachedPackageDetails: 'SET_CACHED_PACKAGE_DETAILS' },
    },
    notifiableSkuForStock: {
      initial: notBegun<{ sku?: string }>(),
      sets: { setNotifiableSKUForStock: 'SET_NOTIFIABLE_SKU_FOR_STOCK' },
    },
    dodDetails: {
      initial: notBegun<{ isFromDod?: boolean }>(),
      sets: { setDodAppointmentDetails: 'SET_DOD_APPOINTMENT_DETAILS' },
    },
    secureEligiblity: {
      initial: undefined as boolean | undefined,
      sets: { setSecureUserEligibility: 'SET_SECURE_USER_ELIGIBILITY' },
    },
  },
  { CLEAR_LOGGED_IN_FLAG: (_, initial) => initial },
);

/**
 * Follows from the initial values in the table, which is why some of them are cast: without its
 * cast, `profileSwitch` could not be typed as a profile's string as well as false.
 */
export type SessionData = typeof slice.initial;
export const sessionPart = slice.part;
export const sessionCreators = slice.creators;

/**
 * Takes the state directly, whereas the selectors below are factories that have to be called
 * first: `selectAppUserDataReducer(state)`, but `isGuestUserSelector()(state)`.
 */
export const selectAppUserDataReducer = (state: RootState) => state.app[APP_USER_DATA][REDUCER_USER_DATA];

/** Creates a selector factory for one field, for components. */
const createFieldSelector =
  <Name extends keyof SessionData>(name: Name) =>
  () =>
  (state: RootState) =>
    selectAppUserDataReducer(state)[name];

/**
 * Each call creates a new function, but that function returns the stored value itself, so its
 * result stays identical until the field changes.
 */
export const profilePopupDisplaySelector = createFieldSelector('shouldDisplayPatientProfileDialog');
/**
 * True in the initial state: a session counts as a guest's until an action says otherwise.
 */
export const isGuestUserSelector = createFieldSelector('isGuestUser');
export const unreadNotificationCountSelector = createFieldSelector('unreadNotificationCount');
/**
 * Undefined as long as no slot was saved, so check the result before reading `doctorId`; the three
 * selectors that follow can return undefined, too.
 */
export const slotDetailsSelector = createFieldSelector('slotDetails');
/**
 * A factory like its neighbours, although its name lacks the ending: passed on without a call, it
 * would yield a function and not the saved product.
 */
export const notifiableSkuForStock = createFieldSelector('notifiableSkuForStock');
export const dodDetailsSelector = createFieldSelector('dodDetails');
export const packageDetailsSelector = createFieldSelector('packageDetails');

// Pages outside this repository use these selectors, too.

/** @public */
export const userDataSelector = () => selectAppUserDataReducer;
/** @public */
export const selectedProfileSelector = createFieldSelector('selectedProfile');
/** @public */
export const guestAppointment = createFieldSelector('guestAppointment');
/** @public */
export const guestLogin = createFieldSelector('guestLogin');
/** @public */
export const homecareSlotSelector = createFieldSelector('homecareSlotDetail');
/** @public */
export const biometricModalStatus = createFieldSelector('biometricPermModal');

/**
 * Adds this slice to the type of the whole state by declaration merging. It has no effect at run
 * time, but `selectAppUserDataReducer` wouldn't compile without it.
 */
declare module '@/base/store/state' {
  interface AppState {
    AppReducer: { userData: SessionData };
  }
}
