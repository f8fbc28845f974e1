import {
  Accuracy,
  getCurrentPositionAsync,
  getForegroundPermissionsAsync,
  getLastKnownPositionAsync,
  PermissionStatus,
  requestForegroundPermissionsAsync,
} from 'expo-location';
import { Platform } from 'react-native';
import type { PermissionAnswer } from '../permissions/types';

export interface Coordinates {
  latitude: number;
  longitude: number;
}

export interface DevicePosition extends Coordinates {
  /** The device is within this many metres of the position: kilometres if the user shares only the area. */
  accuracy?: number | null;
}

export interface PositionOptions {
  /** The maximum age of the position in milliseconds. */
  maxAge?: number;
  /**
   * Set this only after the user has pressed a button for the position: if the location is switched off, Android then
   * asks the user to switch it on.
   */
  mayAskToSwitchOn?: boolean;
}

const MINUTE_MS = 60_000;

/** Precise enough for a delivery. "Low" means some streets on Android, but a kilometre on iPhones. */
const accuracy = Platform.OS === 'ios' ? Accuracy.Balanced : Accuracy.Low;
const REQUIRED_METRES = 200;
/** Without a maximum age of 0, a browser would always return the first position. */
const positionOptions = { accuracy, maximumAge: 0 };

/** The user has allowed access, but the browser still reports that it has to ask, as Safari always does. */
let isGrantUnreported = false;

/** Asks the user to allow access to the device's position. */
export async function askForPosition(): Promise<PermissionAnswer> {
  const { granted, canAskAgain } = await requestForegroundPermissionsAsync();
  isGrantUnreported = granted && !(await getForegroundPermissionsAsync()).granted;
  if (granted) return 'granted';
  return canAskAgain ? 'denied' : 'blocked';
}

/** The device's position. Undefined unless the user has already allowed access. */
export async function latestPosition({
  maxAge = 10 * MINUTE_MS,
  mayAskToSwitchOn = false,
}: PositionOptions = {}): Promise<DevicePosition | undefined> {
  const { granted, status } = await getForegroundPermissionsAsync();
  const isAllowed = granted || (isGrantUnreported && status === PermissionStatus.UNDETERMINED);
  if (!isAllowed) return undefined;
  const lastKnown = await getLastKnownPositionAsync({ maxAge, requiredAccuracy: REQUIRED_METRES });
  const { coords } =
    lastKnown ??
    (await getCurrentPositionAsync({ ...positionOptions, mayShowUserSettingsDialog: mayAskToSwitchOn }));
  return { latitude: coords.latitude, longitude: coords.longitude, accuracy: coords.accuracy };
}
