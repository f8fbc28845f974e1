import { isEmpty } from '@/base/helpers/json';
import { SHORT_TIMEOUT_MS, withTimeout } from '@/base/helpers/promises';
import { setUserZone } from '@/base/helpers/zones';
import { processValues } from '@/base/store/singletons/processValues';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { store } from '@/base/store/store';
import { latestPosition } from '@/platform/position';
import { getDefaultUserAddress, updateZone } from '@/server/network/featureCommands';
import { sendRequest } from '@/server/network/sendRequest';
import { ensureGuestToken } from '@/server/session/guestToken';

interface Coordinates {
  lat: number | string;
  long: number | string;
}

const POSITION_TIMEOUT_MS = 2000;
const fallbackPosition: Coordinates = { lat: '25.27198342344504', long: '55.290584290327395' };

function storePosition(payload: Coordinates) {
  store.dispatch({ type: 'SET_LOCATION_DATA', payload });
  return payload;
}

async function getUsersLocation() {
  const position = await withTimeout(POSITION_TIMEOUT_MS, latestPosition());
  if (!position) throw new Error('The position is unknown');
  return storePosition({ lat: position.latitude, long: position.longitude });
}

/** The market's default address, which becomes the guest's address. */
async function getDefaultLocation() {
  try {
    const { data } = await sendRequest(getDefaultUserAddress, {
      address: `default?getDefaultAddress=${processValues.countryCode}`,
      timeoutMs: SHORT_TIMEOUT_MS,
    });
    const [address] = data ?? [];
    const [lat, long] = (address?.latLong ?? '').split(',').map(coordinate => coordinate.trim());
    if (!lat || !long) throw new Error('The address has no place');
    store.dispatch(userPreferencesCreators.setEpharmacyUserAddress(address));
    return storePosition({ lat, long });
  } catch {
    return storePosition(fallbackPosition);
  }
}

/** Sets the delivery zone for this position, which decides which products and services the app offers. */
export const setDeliveryZone = async (params: Coordinates) =>
  setUserZone(await sendRequest(updateZone, { params, timeoutMs: SHORT_TIMEOUT_MS }));

/** Prepares a guest's first screen, which needs a token and a delivery zone. Rejects if one of them is missing. */
export async function prepareGuest() {
  await ensureGuestToken();
  if (!isEmpty(store.getState().userReducer.epharmacyUserAddress)) return;
  try {
    await setDeliveryZone(await getUsersLocation());
  } catch {
    await setDeliveryZone(await getDefaultLocation());
  }
}
