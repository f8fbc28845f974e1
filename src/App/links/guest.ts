import type { ActionEnvelope } from '@/App/store/signals';
import type { RequestCommand } from '@/App/network/requests';
import { ensureGuestToken } from '@/App/session/guestToken';
import { PATIENCE_MS, within } from '@/common/helpers/promises';
import { store } from '@/App/store/handle';
import { processValues } from '@/App/store/singletons/processValues';
import { userPreferencesCreators } from '@/App/store/slices/userPreferences';
import { isEmpty } from '@/common/helpers/json';
import { setUserZone, type UserZone } from '@/common/helpers/zones';
import { latestPosition } from '@/platform/position';
import { getDefaultUserAddress, updateZone } from '@/App/network/featureCommands';

interface Point {
  lat: number | string;
  long: number | string;
}

const POSITION_MS = 2000;
const somewhereInDubai: Point = { lat: '25.27198342344504', long: '55.290584290327395' };

/** Asks past the request wrapper: a link that doesn't open ends no session. */
const askQuietly = <Answer>(creator: (command: RequestCommand) => ActionEnvelope, command: RequestCommand) =>
  within(
    PATIENCE_MS,
    new Promise<Answer>((resolve, reject) => {
      store.dispatch(
        creator({ ...command, onSuccess: resolve, onFailure: reject, onDropped: () => reject() }),
      );
    }),
  );

function keep(payload: Point) {
  store.dispatch({ type: 'SET_LOCATION_DATA', payload });
  return payload;
}

async function getUsersLocation() {
  const place = await within(POSITION_MS, latestPosition());
  if (!place) throw new Error('The position is unknown');
  return keep({ lat: place.latitude, long: place.longitude });
}

/** The market's own address, which becomes the guest's. */
async function getDefaultLocation() {
  try {
    const address = `default?getDefaultAddress=${processValues.countryCode}`;
    const { data } = await askQuietly<{ data: Record<string, any>[] }>(getDefaultUserAddress, { address });
    const [lat, long] = data[0]!.latLong.split(',').map((side: string) => side.trim());
    if (!lat || !long) throw new Error('The address has no place');
    store.dispatch(userPreferencesCreators.setEpharmacyUserAddress(data[0]));
    return keep({ lat, long });
  } catch {
    return keep(somewhereInDubai);
  }
}

const getUserZone = async (params: Point) => setUserZone(await askQuietly<UserZone>(updateZone, { params }));

/** A guest needs a token and a service zone before anything can be shown. Fails when they can't be had. */
export async function prepareGuest() {
  await ensureGuestToken();
  if (!isEmpty(store.getState().userReducer.epharmacyUserAddress)) return;
  try {
    await getUserZone(await getUsersLocation());
  } catch {
    await getUserZone(await getDefaultLocation());
  }
}
