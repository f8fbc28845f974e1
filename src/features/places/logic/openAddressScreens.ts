import { focusedScreen, navigationRef } from '@/base/navigation/ref';
import { store } from '@/base/store/store';
import type { AddressListParams, LocationSelectionParams } from './addressScreenParams';

const isSignedIn = () => !!store.getState().userReducer.loggedInUser.userId;

/** The map and the address list report their events under the screen that has opened them. */
function getCallerParams(): LocationSelectionParams {
  const params = (navigationRef.getCurrentRoute()?.params ?? {}) as LocationSelectionParams;
  return {
    ...focusedScreen(),
    referrer_page: params.referrer_page,
    pellioCategory: params.dynamic_props?.pellio_category ?? params.pellio_category,
  };
}

/** Opens the map to choose a place for now. The place isn't saved. */
export const choosePlace = (params: LocationSelectionParams = {}) =>
  navigationRef.navigate('EpharmLocationSelection', {
    isLogged: isSignedIn(),
    ...getCallerParams(),
    ...params,
  });

/** Opens the map to add an address. Guests can't save addresses, so they only choose a place. */
export const addNewAddress = (params: LocationSelectionParams = {}) =>
  choosePlace({ isFullAddressMandatory: true, ...params });

/** Lets the user choose another address: from the list of saved ones, or for guests on the map. */
export const goToAddressOrMapScreens = (params: AddressListParams = {}) =>
  isSignedIn()
    ? navigationRef.navigate('EpharmChangeAddress', { ...getCallerParams(), ...params })
    : choosePlace(params);

/** Opens the list of saved addresses, to edit them. */
export const manageAddresses = () =>
  navigationRef.navigate('EpharmChangeAddress', {
    ...getCallerParams(),
    routeToBeNavigated: 'EpharmChangeAddress',
  });
