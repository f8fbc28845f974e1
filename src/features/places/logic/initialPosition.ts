import { SHORT_TIMEOUT_MS } from '@/base/helpers/promises';
import { store } from '@/base/store/store';
import { getLocalizedText } from '@/base/texts/text';
import { showAlert } from '@/platform/alerts';
import { permissions } from '@/platform/permissions';
import { askForPosition, type Coordinates, type PositionOptions } from '@/platform/position';
import { errorMessageToast } from '@/server/network/toasts';
import { readMarketAddress } from '../data/savedAddresses';
import { parseLatLong } from '../shared/latLong';
import { getCurrentLocationEpharmacy } from '../shared/position';
import { isLatLongServiceable } from '../shared/zones';
import type { LocationSelectionParams } from './addressScreenParams';
import type { PlaceQuery } from './lookUpPlace';

const fallbackPosition: Coordinates = { latitude: 25.2598304, longitude: 55.2915549 };

/** The user may be moving, so an older position isn't good enough. */
const MAX_POSITION_AGE_MS = 20_000;

/**
 * The position of the pin when the map opens: the address that the user edits, the position that the caller has passed,
 * or the current delivery address.
 */
export function getInitialPosition({
  isUpdate,
  addressObject,
  latestLocation,
}: LocationSelectionParams): Coordinates {
  const { latitude = 0, longitude = 0 } = latestLocation ?? {};
  const requestedPosition = latitude || longitude ? { latitude, longitude } : undefined;
  return (
    (isUpdate ? parseLatLong(addressObject?.latLong) : requestedPosition) ??
    parseLatLong(store.getState().userReducer.epharmacyUserAddress?.latLong) ??
    fallbackPosition
  );
}

/**
 * The position of the device. Undefined if it isn't known in time. Shows a message and fails if the permission is
 * missing or the position can't be read.
 */
export async function getUserCurrentLocation(options?: PositionOptions) {
  if ((await askForPosition()) !== 'granted') {
    showAlert(
      getLocalizedText('EpharmacyAddress.locationPermissionRequired'),
      getLocalizedText('EpharmacyAddress.locationPermissionSetting'),
      { text: getLocalizedText('MyCart.okBtnTxt'), onPress: () => void permissions.openSettings() },
    );
    throw new Error('The position is not to be known');
  }
  try {
    return await getCurrentLocationEpharmacy(SHORT_TIMEOUT_MS, { maxAge: MAX_POSITION_AGE_MS, ...options });
  } catch (error) {
    errorMessageToast(getLocalizedText('EpharmacyAddress.positionUnknown'));
    throw error;
  }
}

/**
 * The first suggestion for a new address: the user's position, or the market's default address if the pharmacy doesn't
 * deliver there.
 */
export async function suggestPlace(): Promise<PlaceQuery> {
  const point = await getUserCurrentLocation();
  if (point && (await isLatLongServiceable(point.latitude, point.longitude))) return { point };
  return { address: await readMarketAddress() };
}
