import { useEffect, useState } from 'react';
import type { Coordinates } from '@/platform/position';
import type { SavedAddress } from '../data/addressDetails';
import { isFarAway } from '../logic/farAway';
import { getDevicePosition } from '../logic/findAddress';
import { metresBetween } from './distance';
import { parseLatLong } from './latLong';

/**
 * Whether the user is far away from an address. False while the position of the device or of the address isn't known.
 */
export function useIsFarFrom({ latLong }: SavedAddress) {
  const [devicePosition, setDevicePosition] = useState<Coordinates>();
  useEffect(() => void getDevicePosition().then(setDevicePosition), []);
  const addressPosition = parseLatLong(latLong);
  return !!devicePosition && !!addressPosition && isFarAway(metresBetween(devicePosition, addressPosition));
}
