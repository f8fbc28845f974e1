import { navigationRef } from '@/base/navigation/ref';
import { store } from '@/base/store/handle';
import type { LocationSelectionParams } from './journey';

const isSignedIn = () => !!store.getState().userReducer.loggedInUser.userId;

/** A place is chosen on the map. It is for now, and joins no list. */
export const choosePlace = (journey: LocationSelectionParams = {}) =>
  navigationRef.navigate('EpharmLocationSelection', { isLogged: isSignedIn(), ...journey });

/** Opens the map to add an address. A guest, who has no list, only chooses a place. */
export const addNewAddress = (journey: LocationSelectionParams = {}) =>
  choosePlace({ isFullAddressMandatory: true, ...journey });

/** Another address: one of the saved ones, or for a guest a place on the map. */
export const goToAddressOrMapScreens = (journey: LocationSelectionParams = {}) =>
  isSignedIn() ? navigationRef.navigate('EpharmChangeAddress', journey) : choosePlace(journey);

/** The saved addresses, to change them. */
export const manageAddresses = () =>
  navigationRef.navigate('EpharmChangeAddress', { routeToBeNavigated: 'EpharmChangeAddress' });
