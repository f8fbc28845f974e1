import {
  Accuracy,
  getCurrentPositionAsync,
  getForegroundPermissionsAsync,
  getLastKnownPositionAsync,
  requestForegroundPermissionsAsync,
} from 'expo-location';
import { Platform } from 'react-native';
import type { PermissionAnswer } from '../permissions/types';

export interface Coordinates {
  latitude: number;
  longitude: number;
}

const MINUTES = 60_000;

/** Near enough for a delivery. By "low" an Android means some streets, but an iPhone a kilometre. */
const accuracy = Platform.OS === 'ios' ? Accuracy.Balanced : Accuracy.Low;
const METRES = 200;
/** A browser would otherwise go on telling where the device was when it was first asked. */
const wanted = { accuracy, maximumAge: 0 };

/** Asks the person whether the application may know where the device is. */
export async function askForPosition(): Promise<PermissionAnswer> {
  const { granted, canAskAgain } = await requestForegroundPermissionsAsync();
  if (granted) return 'granted';
  return canAskAgain ? 'denied' : 'blocked';
}

/** Where the device is, or was so long ago at most. Nothing unless the person has already allowed it. */
export async function latestPosition(maxAge = 10 * MINUTES): Promise<Coordinates | undefined> {
  const { granted } = await getForegroundPermissionsAsync();
  if (!granted) return undefined;
  const known = await getLastKnownPositionAsync({ maxAge, requiredAccuracy: METRES });
  const { coords } = known ?? (await getCurrentPositionAsync(wanted));
  return { latitude: coords.latitude, longitude: coords.longitude };
}
