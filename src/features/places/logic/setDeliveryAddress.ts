import { setUserProprtyFunc } from '@/base/analytics/user';
import { SHORT_TIMEOUT_MS, withTimeout } from '@/base/helpers/promises';
import { zoneText } from '@/base/helpers/zones';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { store } from '@/base/store/store';
import { deviceEvents } from '@/platform/events';
import { setWholeCartShimmer } from '@/server/network/featureCommands';
import type { SavedAddress } from '../data/addressDetails';
import { parseLatLong } from '../shared/latLong';
import { callUpdateUserZone } from '../shared/zones';

/** Stores the position of an address, for requests that depend on it. */
export function storePosition({ latLong }: SavedAddress) {
  const position = parseLatLong(latLong);
  if (!position) return;
  const payload = { lat: `${position.latitude}`, long: `${position.longitude}` };
  const { lat, long } = store.getState().app.AppReducer.userData.userLocation;
  if (Number(lat) !== position.latitude || Number(long) !== position.longitude)
    store.dispatch({ type: 'SET_LOCATION_DATA', payload });
}

/** Reads the zone of the new address. Until then the carts show no delivery times. */
async function updateZoneAndCart(address: SavedAddress, previousZone: string, userId: string) {
  await callUpdateUserZone(address);
  // The user has chosen another address meanwhile. Its own call does the rest.
  if (store.getState().userReducer.epharmacyUserAddress !== address) return;
  // In another zone, the cart is read again and shows its loading state until then.
  if (zoneText() === previousZone) store.dispatch(setWholeCartShimmer(false));
  else if (userId) deviceEvents.emit('OnUserAddressChange', {});
  setUserProprtyFunc({ userId });
}

/**
 * Uses this address for deliveries from now on. Resolves when its zone is known, since offers depend on the zone, but
 * waits only for a short time.
 */
export async function setDeliveryAddress(address: SavedAddress) {
  const { userId } = store.getState().userReducer.loggedInUser;
  const previousZone = zoneText();
  // The delivery times in the cart still belong to the previous address.
  store.dispatch(setWholeCartShimmer(true));
  store.dispatch(userPreferencesCreators.setEpharmacyUserAddress(address));
  storePosition(address);
  await withTimeout(SHORT_TIMEOUT_MS, updateZoneAndCart(address, previousZone, userId)).catch(() => {});
}

/**
 * For an address that was chosen from the list. `forPrescription` is sent to the prescription for which it was chosen.
 */
interface ListSelection {
  forPrescription?: object;
}

/**
 * Tells screens with prices, offers or delivery times to read them again. Pages outside this repository rely on the
 * order of these events, and on their contents.
 */
export function notifyScreensOfAddress(
  address: SavedAddress,
  routeToBeNavigated?: string,
  listSelection?: ListSelection,
) {
  deviceEvents.emit('ResetePharmacyCheckout', address);
  if (listSelection) deviceEvents.emit('ResetOffersPage', address);
  else deviceEvents.emit('ResetOffersPage');
  if (listSelection?.forPrescription)
    deviceEvents.emit('orderPrescriptionIntiated', { address, ...listSelection.forPrescription });
  if (routeToBeNavigated === 'PackagesCheckout') deviceEvents.emit('ResetPackageCheckout', address);
  deviceEvents.emit('refreshPageAfterLocationUpdate', address);
}
