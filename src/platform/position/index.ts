import {
  Accuracy,
  getCurrentPositionAsync,
  getForegroundPermissionsAsync,
  getLastKnownPositionAsync,
} from 'expo-location';

export interface Place {
  latitude: number;
  longitude: number;
}

const MINUTES = 60_000;

/** Where the device is, or was a few minutes ago. Nothing unless the person has already allowed it. */
export async function latestPosition(): Promise<Place | undefined> {
  const { granted } = await getForegroundPermissionsAsync();
  if (!granted) return undefined;
  const known = await getLastKnownPositionAsync({ maxAge: 10 * MINUTES });
  const { coords } = known ?? (await getCurrentPositionAsync({ accuracy: Accuracy.Low }));
  return { latitude: coords.latitude, longitude: coords.longitude };
}
