import { delay } from '@/base/helpers/promises';
import { askForPosition, latestPosition, type Coordinates } from '@/platform/position';

const LONGEST_WAIT_MS = 60_000;

/** Asks whether the application may know where the person is. Fails only when the phone no longer asks them. */
export async function getLocationPermission() {
  if ((await askForPosition()) === 'blocked') throw new Error('PERMISSION_BLOCKED');
  return true;
}

/** Where the device is; nothing when that isn't known in time, or isn't to be known. */
export const getCurrentLocationEpharmacy = (ms?: number, maxAge?: number): Promise<Coordinates | undefined> =>
  Promise.race([latestPosition(maxAge), delay(ms || LONGEST_WAIT_MS).then(() => undefined)]);

/** @public However long it takes to find out. */
export const getCurrentLocation = () => getCurrentLocationEpharmacy();

/** @public The same, after asking for the permission. Nothing when that is refused. */
export const getUserLocation = async () =>
  (await askForPosition()) === 'granted' ? getCurrentLocation() : undefined;
