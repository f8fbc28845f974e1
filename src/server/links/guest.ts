import { sendRequest } from '@/server/network/wrapper';
import { ensureGuestToken } from '@/server/session/guestToken';
import { SHORT_TIMEOUT_MS, withTimeout } from '@/base/helpers/promises';
import { store } from '@/base/store/handle';
import { processValues } from '@/base/store/singletons/processValues';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { isEmpty } from '@/base/helpers/json';
import { setUserZone } from '@/base/helpers/zones';
import { latestPosition } from '@/platform/position';
import { getDefaultUserAddress, updateZone } from '@/server/network/featureCommands';

interface Point {
  lat: number | string;
  long: number | string;
}

const POSITION_MS = 2000;
const somewhereInDubai: Point = { lat: '25.27198342344504', long: '55.290584290327395' };

function keep(payload: Point) {
  store.dispatch({ type: 'SET_LOCATION_DATA', payload });
  return payload;
}

async function getUsersLocation() {
  const place = await withTimeout(POSITION_MS, latestPosition());
  if (!place) throw new Error('The position is unknown');
  return keep({ lat: place.latitude, long: place.longitude });
}

/** The market's own address, which becomes the guest's. */
async function getDefaultLocation() {
  try {
    const { data } = await sendRequest(getDefaultUserAddress, {
      address: `default?getDefaultAddress=${processValues.countryCode}`,
      timeoutMs: SHORT_TIMEOUT_MS,
    });
    const [address] = data ?? [];
    const [lat, long] = (address?.latLong ?? '').split(',').map(side => side.trim());
    if (!lat || !long) throw new Error('The address has no place');
    store.dispatch(userPreferencesCreators.setEpharmacyUserAddress(address));
    return keep({ lat, long });
  } catch {
    return keep(somewhereInDubai);
  }
}

/** From now on things are offered for this place. */
export const findZone = async (params: Point) =>
  setUserZone(await sendRequest(updateZone, { params, timeoutMs: SHORT_TIMEOUT_MS }));

/** A guest needs a token and a service zone before anything can be shown. Fails when they can't be had. */
export async function prepareGuest() {
  await ensureGuestToken();
  if (!isEmpty(store.getState().userReducer.epharmacyUserAddress)) return;
  try {
    await findZone(await getUsersLocation());
  } catch {
    await findZone(await getDefaultLocation());
  }
}
