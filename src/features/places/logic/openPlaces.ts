import { focusedScreen, navigationRef } from '@/base/navigation/ref';
import { store } from '@/base/store/handle';
import type { LocationSelectionParams } from './journey';

const isSignedIn = () => !!store.getState().userReducer.loggedInUser.userId;

/** The map and the list report their steps under the page from which they were opened. */
function openedFrom(): LocationSelectionParams {
  const params = (navigationRef.getCurrentRoute()?.params ?? {}) as LocationSelectionParams;
  return {
    ...focusedScreen(),
    referrer_page: params.referrer_page,
    pellioCategory: params.dynamic_props?.pellio_category ?? params.pellio_category,
  };
}

/** Opens the map to choose a place for now, which isn't saved. */
export const choosePlace = (journey: LocationSelectionParams = {}) =>
  navigationRef.navigate('EpharmLocationSelection', {
    isLogged: isSignedIn(),
    ...openedFrom(),
    ...journey,
  });

/** Opens the map to add an address. A guest, who has no list, only chooses a place. */
export const addNewAddress = (journey: LocationSelectionParams = {}) =>
  choosePlace({ isFullAddressMandatory: true, ...journey });

/** Another address: one of the saved ones, or for a guest a place on the map. */
export const goToAddressOrMapScreens = (journey: LocationSelectionParams = {}) =>
  isSignedIn()
    ? navigationRef.navigate('EpharmChangeAddress', { ...openedFrom(), ...journey })
    : choosePlace(journey);

/** The saved addresses, to change them. */
export const manageAddresses = () =>
  navigationRef.navigate('EpharmChangeAddress', {
    ...openedFrom(),
    routeToBeNavigated: 'EpharmChangeAddress',
  });
