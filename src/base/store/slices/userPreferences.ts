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

/** What the app remembers about its user between runs. Add a new field to the table of its topic. */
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
  // Pages outside this repository also import these action creators from here.
  setLoggedInUser: sessionCreators.setLoggedInUser,
  setGuestUser: sessionCreators.setGuestUser,
  setEpharmacyCart: (cart: unknown) => ({ type: 'setCartData', payload: cart }),
};

export const selectUserDataReducer = (state: RootState) => state.userReducer;

/** Creates a selector factory for one field, for components. */
const createFieldSelector =
  <Name extends keyof UserPreferences>(name: Name) =>
  () =>
  (state: RootState) =>
    selectUserDataReducer(state)[name];

export const epharmacyAddressSelector = createFieldSelector('epharmacyUserAddress');
export const uploadDetailData = createFieldSelector('uploadDocument');

// Pages outside this repository use these selectors, too.

/** @public */
export const guestUserSelector = createFieldSelector('guestUser');
/** @public Code in this repository uses `signedInAccount`. */
export const loggedInUserSelector = () => signedInAccount;
/** @public The profile of the account holder. */
export const primaryUserSelector = () => accountHolder;
/** @public */
export const epharmacyUserAddressSelector = createFieldSelector('epharmacyUserAddress');
/** @public */
export const isLocationPermissionSelector = createFieldSelector('isLocationPermissionRequired');
/** @public */
export const myCartRedirectionPageSelector = createFieldSelector('myCartRedirectionPage');
/** @public */
export const packageCheckoutRedirectionSelector = createFieldSelector('careviaRedirectionPage');
/** @public */
export const prescriptionErxPageSelector = createFieldSelector('uploadErx');
/** @public */
export const waitingRoomRecords = createFieldSelector('records');
/** @public */
export const healthProfileConfigSelector = createFieldSelector('healthProfileConfig');
/** @public */
export const hpSummaryDataSelector = createFieldSelector('hpSummaryData');
/** @public */
export const isFirstOrderSelector = createFieldSelector('isFirstOrder');

declare module '@/base/store/state' {
  interface RootState {
    userReducer: UserPreferences;
  }
}
