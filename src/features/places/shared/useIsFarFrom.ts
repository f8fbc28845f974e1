import { useEffect, useState } from 'react';
import type { DevicePosition } from '@/platform/position';
import type { SavedAddress } from '../data/addressDetails';
import { isFarAway } from '../logic/farAway';
import { getDevicePosition } from '../logic/findAddress';

/**
 * Whether the user is far away from an address. False while the position of the device or of the address isn't known.
 */
export function useIsFarFrom(address: SavedAddress) {
  const [devicePosition, setDevicePosition] = useState<DevicePosition>();
  useEffect(() => void getDevicePosition().then(setDevicePosition), []);
  return !!devicePosition && isFarAway(devicePosition, address);
}
