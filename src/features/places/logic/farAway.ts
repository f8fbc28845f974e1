import { FLAGSMITH_FLAGS, flagValue } from '@/base/helpers/flags';
import type { DevicePosition } from '@/platform/position';
import type { SavedAddress } from '../data/addressDetails';
import { metresBetween } from '../shared/distance';
import { parseLatLong } from '../shared/latLong';

const FAR_AWAY_M = 300;

/**
 * Whether the user is certainly so far from an address that another one may be better for the delivery. False if the
 * address has no position.
 */
export function isFarAway(devicePosition: DevicePosition, { latLong }: SavedAddress) {
  const position = parseLatLong(latLong);
  const limit =
    flagValue<{ addressFarAwayInMetres?: number }>(FLAGSMITH_FLAGS.AE_APP_COMMON)?.addressFarAwayInMetres ??
    FAR_AWAY_M;
  return !!position && metresBetween(devicePosition, position) - (devicePosition.accuracy ?? 0) > limit;
}
