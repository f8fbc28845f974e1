import { delay } from '@/base/helpers/promises';
import {
  askForPosition,
  latestPosition,
  type DevicePosition,
  type PositionOptions,
} from '@/platform/position';

const MAX_WAIT_MS = 60_000;

/** Asks for the permission to read the position. Fails only if the phone no longer shows the question. */
export async function getLocationPermission() {
  if ((await askForPosition()) === 'blocked') throw new Error('PERMISSION_BLOCKED');
  return true;
}

/** The position of the device. Undefined if it isn't known in time, or if the user has refused the permission. */
export const getCurrentLocationEpharmacy = (
  ms?: number,
  options?: PositionOptions,
): Promise<DevicePosition | undefined> =>
  Promise.race([latestPosition(options), delay(ms || MAX_WAIT_MS).then(() => undefined)]);

/** @public Waits for a minute at most. */
export const getCurrentLocation = () => getCurrentLocationEpharmacy();

/**
 * The position of the device, after asking for the permission. Undefined if the user refuses.
 * @public
 */
export const getUserLocation = async () =>
  (await askForPosition()) === 'granted' ? getCurrentLocation() : undefined;
