import { useState, type ComponentType } from 'react';
import { connect, useSelector } from 'react-redux';
import { defaultAddresses } from '@/base/constants/markets';
import { zoneReduxSelector } from '@/base/helpers/zones';
import { store } from '@/base/store/handle';
import { processValues } from '@/base/store/singletons/processValues';
import { openDialog } from '@/base/store/slices/commonUI';
import { isGuestUserSelector, sessionCreators } from '@/base/store/slices/session';
import {
  epharmacyAddressSelector,
  selectUserDataReducer,
  userPreferencesCreators,
} from '@/base/store/slices/userPreferences';
import type { RootState } from '@/base/store/state';
import { getCommonServiceCartData } from '@/server/network/featureCommands';
import {
  getCommonServiceData,
  serviceDataReducerSelector,
  updateIdentityLocalData,
} from '@/server/network/commonService';
import { sendRequest } from '@/server/network/wrapper';
import type { SavedAddress } from '../data/addressDetails';
import {
  addresses,
  addUserAddress,
  getDefaultUserAddress,
  getZonesForLatLong,
  updateZone,
} from '../data/addresses';
import { readAddresses, readMarketAddress } from '../data/savedAddresses';
import { deliverTo, storePosition } from '../logic/deliverTo';
import { fetchUserCurrentLocation } from '../logic/findAddress';
import { addNewAddress, goToAddressOrMapScreens } from '../logic/openPlaces';
import { areaAndCity } from './addressText';
import { parseLatLong } from './latLong';
import { useLocation } from './useLocation';
import { isLatLongServiceable } from './zones';

const ignore = () => {};
const nowhere = Promise.resolve(undefined);

/** What `useLocation` leaves to the line that names the area, and what it has by other names. */
const operations = {
  isLatLongServiceable,
  /** `showMessages` says whether the person hears what came of it. */
  fetchUserCurrentLocation: (showMessages?: boolean) =>
    fetchUserCurrentLocation(undefined, !showMessages).then(ignore, ignore),
  /** For somebody whose position isn't to be known. */
  handleUserAddressOnFailure: () => fetchUserCurrentLocation(nowhere).then(ignore, ignore),
  getDefaultUserAddressFromAPI: () =>
    readMarketAddress()
      .catch((): SavedAddress => defaultAddresses[processValues.countryCode] ?? {})
      .then(deliverTo),
  async setUserAddressAPI(address: SavedAddress = {}) {
    if (!selectUserDataReducer(store.getState()).loggedInUser.userId) return;
    await sendRequest(addUserAddress, { params: { ...address, selected: true } }).catch(ignore);
  },
  getuserAddressList: readAddresses,
  /** Of the values after the route none counts: the list and the map find them out by themselves. */
  goToAddressOrMapScreens: (routeToBeNavigated?: string) =>
    goToAddressOrMapScreens({ routeToBeNavigated: routeToBeNavigated || undefined, navigateOnce: true }),
  /**
   * Of the values after the route only the second function counts: the map finds out the others by itself. Afterwards
   * the page that has called is there again, whatever route it names.
   */
  addNewAddress: (routeToBeNavigated?: string, ...given: unknown[]) =>
    addNewAddress({
      routeToBeNavigated: routeToBeNavigated || undefined,
      onAddressSaveCallBack: given[8] as (() => void) | undefined,
      navigateOnce: true,
    }),
};

const stored = (state: RootState) => {
  const { loggedInUser, guestUser, epharmacyUserAddress, isLocationPermissionRequired } =
    selectUserDataReducer(state);
  return {
    loggedInUserData: loggedInUser,
    guestUserData: guestUser,
    isGuestUser: isGuestUserSelector()(state),
    epharmacyUserAddress,
    isLocationPermissionRequired,
    serviceDataReducerSelector: serviceDataReducerSelector(state),
    updateZoneSelector: addresses.slots.updateZone(state).data,
    zoneReduxSelector: zoneReduxSelector()(state),
  };
};

const commands = {
  setGuestUser: sessionCreators.setGuestUser,
  setLoggedInUser: sessionCreators.setLoggedInUser,
  setEpharmacyUserAddress: userPreferencesCreators.setEpharmacyUserAddress,
  setEpharmacyCart: userPreferencesCreators.setEpharmacyCart,
  openDialog,
  updateZone,
  getCommonService: getCommonServiceData,
  getCommonCartInfoAPI: getCommonServiceCartData,
  updateIdentityLocalData,
  getZonesForLatLong,
  addressAPI: addUserAddress,
  getDefaultUserAddress,
};

/** The area and the position of an address that is only shown, until the one in use changes. */
function useShownAddress() {
  const inUse = useSelector(epharmacyAddressSelector());
  const [shown, setShown] = useState<{ address: SavedAddress; instead: SavedAddress }>();
  const isShown = shown?.instead === inUse;
  const place = parseLatLong(shown?.address.latLong);
  return {
    ...(isShown && { txtAreaCity: areaAndCity(shown.address) }),
    ...(isShown && place && { latestLocation: place }),
    setLocationDataFromUserAddress(address: SavedAddress = {}) {
      setShown({ address, instead: inUse });
      storePosition(address);
    },
  };
}

/** Hands a screen as properties where things go, and the ways to another address. Screens here use `useLocation`. */
export const withLocation =
  () =>
  <Props extends object>(Screen: ComponentType<Props>) => {
    const Located = (given: object) => (
      <Screen {...(given as Props)} {...useLocation()} {...operations} {...useShownAddress()} />
    );
    return connect(stored, commands)(Located) as unknown as ComponentType<Partial<Props>>;
  };
