import { createFieldSlice } from '../fields';
import { accountHolder, signedInAccount } from '../patient';
import type { RootState } from '../state';
import { healthFields } from './preferences/health';
import { journeyFields } from './preferences/journeys';
import { marketFields } from './preferences/market';
import { peopleFields } from './preferences/people';
import { placeFields } from './preferences/places';
import { seenFields } from './preferences/seen';
import { shoppingFields } from './preferences/shopping';
import { sessionCreators } from './session';
import { emptyLoggedInUser } from './user';

/** What the application keeps about its user between runs. A new field goes into the table of its subject. */
const slice = createFieldSlice(
  ['userReducer'],
  {
    ...marketFields,
    ...peopleFields,
    ...placeFields,
    ...journeyFields,
    ...healthFields,
    ...shoppingFields,
    ...seenFields,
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
export const userPreferencesCreators = {
  ...slice.creators,
  // Pages outside this repository take these from here too.
  setLoggedInUser: sessionCreators.setLoggedInUser,
  setGuestUser: sessionCreators.setGuestUser,
  setEpharmacyCart: (cart: unknown) => ({ type: 'setCartData', payload: cart }),
};

export const selectUserDataReducer = (state: RootState) => state.userReducer;

/** For components: each gives a selector of its field. */
const reads =
  <Name extends keyof UserPreferences>(name: Name) =>
  () =>
  (state: RootState) =>
    selectUserDataReducer(state)[name];

export const epharmacyAddressSelector = reads('epharmacyUserAddress');
export const uploadDetailData = reads('uploadDocument');

// Pages outside this repository read these, too.

/** @public */
export const guestUserSelector = reads('guestUser');
/** @public The application's own code reads `signedInAccount`. */
export const loggedInUserSelector = () => signedInAccount;
/** @public The profile of whoever has the account. */
export const primaryUserSelector = () => accountHolder;
/** @public */
export const epharmacyUserAddressSelector = reads('epharmacyUserAddress');
/** @public */
export const isLocationPermissionSelector = reads('isLocationPermissionRequired');
/** @public */
export const myCartRedirectionPageSelector = reads('myCartRedirectionPage');
/** @public */
export const packageCheckoutRedirectionSelector = reads('careviaRedirectionPage');
/** @public */
export const prescriptionErxPageSelector = reads('uploadErx');
/** @public */
export const waitingRoomRecords = reads('records');
/** @public */
export const healthProfileConfigSelector = reads('healthProfileConfig');
/** @public */
export const hpSummaryDataSelector = reads('hpSummaryData');
/** @public */
export const isFirstOrderSelector = reads('isFirstOrder');

declare module '@/base/store/state' {
  interface RootState {
    userReducer: UserPreferences;
  }
}
