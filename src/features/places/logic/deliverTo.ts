import { setUserProprtyFunc } from '@/base/analytics/user';
import { store } from '@/base/store/handle';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { zoneText } from '@/base/helpers/zones';
import { deviceEvents } from '@/platform/events';
import { setWholeCartShimmer } from '@/server/network/featureCommands';
import type { SavedAddress } from '../data/addressDetails';
import { parseLatLong } from '../shared/latLong';
import { callUpdateUserZone } from '../shared/zones';

/** Delivers to this address from now on. Settles when its zone is known, which decides what is offered. */
export async function deliverTo(address: SavedAddress) {
  const { userId } = store.getState().userReducer.loggedInUser;
  const zone = zoneText();
  // The delivery times in the cart are those of the former address.
  store.dispatch(setWholeCartShimmer(true));
  store.dispatch(userPreferencesCreators.setEpharmacyUserAddress(address));
  const place = parseLatLong(address.latLong);
  if (place) {
    const payload = { lat: `${place.latitude}`, long: `${place.longitude}` };
    store.dispatch({ type: 'SET_LOCATION_DATA', payload });
  }
  await callUpdateUserZone(address);
  // In another zone the cart is read anew, and waits for that.
  if (zoneText() === zone) store.dispatch(setWholeCartShimmer(false));
  else if (userId) deviceEvents.emit('OnUserAddressChange', {});
  setUserProprtyFunc({ userId });
}

/** Tells the screens that show prices, offers or delivery times to read them again. */
export function tellScreens(address: SavedAddress, routeToBeNavigated?: string) {
  deviceEvents.emit('ResetePharmacyCheckout', address);
  deviceEvents.emit('ResetOffersPage', address);
  if (routeToBeNavigated === 'PackagesCheckout') deviceEvents.emit('ResetPackageCheckout', address);
  deviceEvents.emit('refreshPageAfterLocationUpdate', address);
}
