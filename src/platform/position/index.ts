import {
  Accuracy,
  getCurrentPositionAsync,
  getForegroundPermissionsAsync,
  getLastKnownPositionAsync,
  requestForegroundPermissionsAsync,
} from 'expo-location';
import type { PermissionAnswer } from '../permissions/types';

export interface Place {
  latitude: number;
  longitude: number;
}

const MINUTES = 60_000;

/** Asks the person whether the application may know where the device is. */
export async function askForPosition(): Promise<PermissionAnswer> {
  const { granted, canAskAgain } = await requestForegroundPermissionsAsync();
  if (granted) return 'granted';
  return canAskAgain ? 'denied' : 'blocked';
}

/** Where the device is, or was a few minutes ago. Nothing unless the person has already allowed it. */
export async function latestPosition(): Promise<Place | undefined> {
  const { granted } = await getForegroundPermissionsAsync();
  if (!granted) return undefined;
  const known = await getLastKnownPositionAsync({ maxAge: 10 * MINUTES });
  const { coords } = known ?? (await getCurrentPositionAsync({ accuracy: Accuracy.Low }));
  return { latitude: coords.latitude, longitude: coords.longitude };
}
