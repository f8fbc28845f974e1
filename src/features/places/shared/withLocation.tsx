import { useState, type ComponentType } from 'react';
import { connect, useSelector } from 'react-redux';
import { defaultAddresses } from '@/base/constants/markets';
import { zoneReduxSelector } from '@/base/helpers/zones';
import { processValues } from '@/base/store/singletons/processValues';
import { openDialog } from '@/base/store/slices/commonUI';
import { isGuestUserSelector, sessionCreators } from '@/base/store/slices/session';
import {
  epharmacyAddressSelector,
  selectUserDataReducer,
  userPreferencesCreators,
} from '@/base/store/slices/userPreferences';
import type { RootState } from '@/base/store/state';
import { store } from '@/base/store/store';
import {
  getCommonServiceData,
  serviceDataReducerSelector,
  updateIdentityLocalData,
} from '@/server/network/commonService';
import { getCommonServiceCartData } from '@/server/network/featureCommands';
import { sendRequest } from '@/server/network/sendRequest';
import type { SavedAddress } from '../data/addressDetails';
import {
  addresses,
  addUserAddress,
  getDefaultUserAddress,
  getZonesForLatLong,
  updateZone,
} from '../data/addresses';
import { readAddresses, readMarketAddress } from '../data/savedAddresses';
import { fetchUserCurrentLocation } from '../logic/findAddress';
import { addNewAddress, goToAddressOrMapScreens } from '../logic/openAddressScreens';
import { setDeliveryAddress, storePosition } from '../logic/setDeliveryAddress';
import { areaAndCity } from './addressText';
import { parseLatLong } from './latLong';
import { useLocation } from './useLocation';
import { isLatLongServiceable } from './zones';

const noop = () => {};
const noPosition = Promise.resolve(undefined);

/** The functions that screens outside this repository call. `useLocation` lacks them, or has them under other names. */
const operations = {
  isLatLongServiceable,
  /** `showMessages` says whether the user is told about a new address. */
  fetchUserCurrentLocation: (showMessages?: boolean) =>
    fetchUserCurrentLocation(undefined, !showMessages).then(noop, noop),
  /** Finds an address without reading the user's position. */
  handleUserAddressOnFailure: () => fetchUserCurrentLocation(noPosition).then(noop, noop),
  getDefaultUserAddressFromAPI: () =>
    readMarketAddress()
      .catch((): SavedAddress => defaultAddresses[processValues.countryCode] ?? {})
      .then(setDeliveryAddress),
  async setUserAddressAPI(address: SavedAddress = {}) {
    if (!selectUserDataReducer(store.getState()).loggedInUser.userId) return;
    await sendRequest(addUserAddress, { params: { ...address, selected: true } }).catch(noop);
  },
  getuserAddressList: readAddresses,
  /** Only the route counts: the address list and the map find out all other arguments by themselves. */
  goToAddressOrMapScreens: (routeToBeNavigated?: string) =>
    goToAddressOrMapScreens({ routeToBeNavigated: routeToBeNavigated || undefined, navigateOnce: true }),
  /**
   * Only the route and the callback count, which is the ninth argument after the route: the map finds out the others by
   * itself. After saving, the map always returns to the calling screen, whatever route was passed.
   */
  addNewAddress: (routeToBeNavigated?: string, ...rest: unknown[]) =>
    addNewAddress({
      routeToBeNavigated: routeToBeNavigated || undefined,
      onAddressSaveCallBack: rest[8] as (() => void) | undefined,
      navigateOnce: true,
    }),
};

const mapStateToProps = (state: RootState) => {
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

const mapDispatchToProps = {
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

/**
 * The area and the position of an address that a screen displays without delivering there. The next change of the
 * address in use ends this.
 */
function useDisplayedAddress() {
  const inUse = useSelector(epharmacyAddressSelector());
  const [displayed, setDisplayed] = useState<{ address: SavedAddress; addressInUse: SavedAddress }>();
  const isDisplayed = displayed?.addressInUse === inUse;
  const position = parseLatLong(displayed?.address.latLong);
  return {
    ...(isDisplayed && { txtAreaCity: areaAndCity(displayed.address) }),
    ...(isDisplayed && position && { latestLocation: position }),
    setLocationDataFromUserAddress(address: SavedAddress = {}) {
      setDisplayed({ address, addressInUse: inUse });
      storePosition(address);
    },
  };
}

/**
 * Passes the delivery address to a screen as props, with functions that change the address. Only for screens outside
 * this repository: screens here use `useLocation`.
 */
export const withLocation =
  () =>
  <Props extends object>(Screen: ComponentType<Props>) => {
    const ScreenWithLocation = (props: object) => (
      <Screen {...(props as Props)} {...useLocation()} {...operations} {...useDisplayedAddress()} />
    );
    return connect(mapStateToProps, mapDispatchToProps)(ScreenWithLocation) as unknown as ComponentType<
      Partial<Props>
    >;
  };
