import { errorMessageToast } from '@/server/network/toasts';
import { store } from '@/base/store/handle';
import { SHORT_TIMEOUT_MS } from '@/base/helpers/promises';
import { getLocalizedText } from '@/base/texts/text';
import { showAlert } from '@/platform/alerts';
import { permissions } from '@/platform/permissions';
import { askForPosition, type Coordinates } from '@/platform/position';
import { readMarketAddress } from '../data/savedAddresses';
import { parseLatLong } from '../shared/latLong';
import { getCurrentLocationEpharmacy } from '../shared/position';
import { isLatLongServiceable } from '../shared/zones';
import type { LocationSelectionParams } from './journey';
import type { Sought } from './lookUp';

const somewhereInDubai: Coordinates = { latitude: 25.2598304, longitude: 55.2915549 };

/** Somebody who asks for their position may be moving, so an older one doesn't do. */
const JUST_NOW_MS = 20_000;

/** Where the pin stands first: on the address that is changed, where the opener says, or where things go now. */
export function firstPoint({
  isUpdate,
  addressObject,
  latestLocation,
}: LocationSelectionParams): Coordinates {
  const { latitude = 0, longitude = 0 } = latestLocation ?? {};
  const given = latitude || longitude ? { latitude, longitude } : undefined;
  return (
    (isUpdate ? parseLatLong(addressObject?.latLong) : given) ??
    parseLatLong(store.getState().userReducer.epharmacyUserAddress?.latLong) ??
    somewhereInDubai
  );
}

/** Where the device is; nothing when it doesn't know. Fails, and says so, when it can't or mustn't tell. */
export async function getUserCurrentLocation() {
  if ((await askForPosition()) !== 'granted') {
    showAlert(
      getLocalizedText('EpharmacyAddress.locationPermissionRequired'),
      getLocalizedText('EpharmacyAddress.locationPermissionSetting'),
      { text: getLocalizedText('MyCart.okBtnTxt'), onPress: () => void permissions.openSettings() },
    );
    throw new Error('The position is not to be known');
  }
  try {
    return await getCurrentLocationEpharmacy(SHORT_TIMEOUT_MS, JUST_NOW_MS);
  } catch (error) {
    errorMessageToast(getLocalizedText('EpharmacyAddress.positionUnknown'));
    throw error;
  }
}

/** For a new address: where the person is, or the market's own address if nothing is delivered there. */
export async function likelyPlace(): Promise<Sought> {
  const point = await getUserCurrentLocation();
  if (point && (await isLatLongServiceable(point.latitude, point.longitude))) return { point };
  return { address: await readMarketAddress() };
}
