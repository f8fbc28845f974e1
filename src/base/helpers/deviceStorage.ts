import { plainStorage, protectedStorage } from '@/platform/storage';
import { parseJSON } from './json';

/** The keys of values that are stored on the device, outside of the store. All values are texts. */
export const AsyncStorageKey = {
  guestToken: 'guestToken',
  tokenType: 'tokenType',
  accessToken: 'accessToken',
  refreshToken: 'refreshToken',
  idToken: 'idToken',
  expiresOn: 'expiresOn',
  pushNotificationToken: 'pushNotificationToken',
  deviceId: 'deviceId',
  platform: 'platform',
  ePharmacyAllBanner: 'ePharmacyAllBanner',
  velmoHomeAllBanner: 'velmoHomeAllBanner',
  securePointsData: 'securePointsData',
  countryData: 'countryData',
  envType: 'envType',
  envSelectedCountry: 'envSelectedCountry',
  loginType: 'loginType',
  biometricPubKey: 'biometricPublicKey',
  biometricStatus: 'biometricStatus',
  signature: 'signature',
  loadedApp: 'loadedApp',
  healthProfileMask: 'hpMask',
  appUserId: 'appUserId',
  currentUserVelmoId: 'currentUserVelmoId',
  showDashboardPopup: 'showDashboardPopup',
  dismissBanner: 'dismissBanner',
} as const;

/** @public */
export const HomeCareAsyncStorageKey = {
  isRefreshSlots: 'isRefreshSlots',
  isAddressChange: 'isAddressChange',
  isAddressChangeFromExplore: 'isAddressChangeFromExplore',
} as const;

const credentials: readonly string[] = [
  AsyncStorageKey.accessToken,
  AsyncStorageKey.refreshToken,
  AsyncStorageKey.idToken,
  AsyncStorageKey.guestToken,
  AsyncStorageKey.signature,
];

/** Earlier versions stored credentials in the plain storage. */
async function moveToProtectedStorage(key: string) {
  const oldValue = await plainStorage.get(key);
  if (oldValue === null) return;
  if ((await protectedStorage.get(key)) === null) await protectedStorage.set(key, oldValue);
  await plainStorage.remove(key);
}

const runningMoves = new Map<string, Promise<void>>();

/**
 * The first access to a credential moves it to the protected storage. All other accesses wait for this, so that the old
 * value never overwrites a newer one.
 */
async function getStorageFor(key: string) {
  if (!credentials.includes(key)) return plainStorage;
  if (!runningMoves.has(key)) runningMoves.set(key, moveToProtectedStorage(key));
  try {
    await runningMoves.get(key);
  } catch (error) {
    runningMoves.delete(key);
    throw error;
  }
  return protectedStorage;
}

/** The stored text; null if there is none, or if the device's storage fails. */
export async function getValueFromAsyncStorage(key: string): Promise<string | null> {
  try {
    return await (await getStorageFor(key)).get(key);
  } catch {
    return null;
  }
}

export async function saveValueToAsyncStorage(key: string, value: string): Promise<void> {
  try {
    await (await getStorageFor(key)).set(key, value);
  } catch {
    // These values are a convenience: a storage that is full or locked never breaks a screen.
  }
}

export async function removeItemForKey(key: string): Promise<void | null> {
  try {
    await (await getStorageFor(key)).remove(key);
  } catch {
    return null;
  }
}

/** A stored list, such as the user ids in "dismissBanner". Any other value is read as an empty list. */
export async function getListFromAsyncStorage(key: string): Promise<string[]> {
  const list = parseJSON(await getValueFromAsyncStorage(key));
  return Array.isArray(list) ? list : [];
}

const tokenKeys = ['tokenType', 'accessToken', 'idToken', 'refreshToken', 'expiresOn'] as const;

/** The stored tokens; null for each missing token. A missing expiry is read as 0. */
export async function getTokensAsync(toNumber: (text: string | null) => number = Number) {
  const texts = await Promise.all(tokenKeys.map(name => getValueFromAsyncStorage(AsyncStorageKey[name])));
  const [tokenType, accessToken, idToken, refreshToken, expiresOn = null] = texts;
  return { tokenType, accessToken, idToken, refreshToken, expiresOn: toNumber(expiresOn) };
}
