import { store } from '@/base/store/handle';
import { fetchUserCurrentLocation } from '../logic/findAddress';

/**
 * Before anything is said of somebody's address: finds out which one it is, if nobody knows yet. Fails while their saved
 * addresses can't be read.
 */
export async function knowAddress() {
  const { epharmacyUserAddress, loggedInUser } = store.getState().userReducer;
  if (loggedInUser.userId && !epharmacyUserAddress.latLong) await fetchUserCurrentLocation();
}
