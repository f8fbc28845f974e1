import { setUserProprtyFunc } from '@/base/analytics/user';
import { store } from '@/base/store/handle';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { SHORT_TIMEOUT_MS, withTimeout } from '@/base/helpers/promises';
import { zoneText } from '@/base/helpers/zones';
import { deviceEvents } from '@/platform/events';
import { setWholeCartShimmer } from '@/server/network/featureCommands';
import type { SavedAddress } from '../data/addressDetails';
import { parseLatLong } from '../shared/latLong';
import { callUpdateUserZone } from '../shared/zones';

/** Keeps where an address is, for requests that depend on the position. */
export function storePosition({ latLong }: SavedAddress) {
  const place = parseLatLong(latLong);
  if (!place) return;
  const payload = { lat: `${place.latitude}`, long: `${place.longitude}` };
  const { lat, long } = store.getState().app.AppReducer.userData.userLocation;
  if (Number(lat) !== place.latitude || Number(long) !== place.longitude)
    store.dispatch({ type: 'SET_LOCATION_DATA', payload });
}

/** The zone of the address has been asked for. Until it is known, the carts show none of its deliveries. */
async function settleZone(address: SavedAddress, before: string, userId: string) {
  await callUpdateUserZone(address);
  // Another one was chosen meanwhile, and has its own turn.
  if (store.getState().userReducer.epharmacyUserAddress !== address) return;
  // In another zone the cart is read anew, and waits for that.
  if (zoneText() === before) store.dispatch(setWholeCartShimmer(false));
  else if (userId) deviceEvents.emit('OnUserAddressChange', {});
  setUserProprtyFunc({ userId });
}

/**
 * Delivers to this address from now on. Settles when its zone is known, which decides what is offered, and nobody is kept
 * waiting for long.
 */
export async function deliverTo(address: SavedAddress) {
  const { userId } = store.getState().userReducer.loggedInUser;
  const zone = zoneText();
  // The delivery times in the cart are those of the former address.
  store.dispatch(setWholeCartShimmer(true));
  store.dispatch(userPreferencesCreators.setEpharmacyUserAddress(address));
  storePosition(address);
  await withTimeout(SHORT_TIMEOUT_MS, settleZone(address, zone, userId)).catch(() => {});
}

/** An address that was chosen from the list, and what a prescription is told then, if it was chosen for one. */
interface FromList {
  forPrescription?: object;
}

/**
 * Tells the screens that show prices, offers or delivery times to read them again. Pages outside this repository rely on
 * the order, and on what each is told.
 */
export function tellScreens(address: SavedAddress, routeToBeNavigated?: string, fromList?: FromList) {
  deviceEvents.emit('ResetePharmacyCheckout', address);
  if (fromList) deviceEvents.emit('ResetOffersPage', address);
  else deviceEvents.emit('ResetOffersPage');
  if (fromList?.forPrescription)
    deviceEvents.emit('orderPrescriptionIntiated', { address, ...fromList.forPrescription });
  if (routeToBeNavigated === 'PackagesCheckout') deviceEvents.emit('ResetPackageCheckout', address);
  deviceEvents.emit('refreshPageAfterLocationUpdate', address);
}
