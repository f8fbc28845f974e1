import { pause } from '@/base/helpers/promises';
import { askForPosition, latestPosition, type Place } from '@/platform/position';

const LONGEST_WAIT_MS = 60_000;

/** Asks whether the application may know where the person is. Fails only when the phone no longer asks them. */
export async function getLocationPermission() {
  if ((await askForPosition()) === 'blocked') throw new Error('PERMISSION_BLOCKED');
  return true;
}

/** Where the device is; nothing when that isn't known in time, or isn't to be known. */
export const getCurrentLocationEpharmacy = (ms?: number, maxAge?: number): Promise<Place | undefined> =>
  Promise.race([latestPosition(maxAge), pause(ms || LONGEST_WAIT_MS).then(() => undefined)]);

/**
 * The same, for as long as it takes.
 * @public
 */
export const getCurrentLocation = () => getCurrentLocationEpharmacy();

/**
 * The same, after asking whether it may be known.
 * @public
 */
export const getUserLocation = async () =>
  (await askForPosition()) === 'granted' ? getCurrentLocation() : undefined;
