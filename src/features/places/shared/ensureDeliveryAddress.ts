import { store } from '@/base/store/store';
import { fetchUserCurrentLocation } from '../logic/findAddress';

/**
 * Call this before you show or use the delivery address: if the account holder has none on this phone yet, this finds
 * one. Fails if the saved addresses can't be read.
 */
export async function ensureDeliveryAddress() {
  const { epharmacyUserAddress, loggedInUser } = store.getState().userReducer;
  if (loggedInUser.userId && !epharmacyUserAddress.latLong) await fetchUserCurrentLocation();
}
