import { plainStorage, protectedStorage } from '@/platform/storage';
import { parseJSON } from './json';

/** The names of the values kept on the device beside the store. All of them are texts. */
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

/** Earlier versions kept credentials in the plain storage. */
async function moveFromPlain(key: string) {
  const old = await plainStorage.get(key);
  if (old === null) return;
  if ((await protectedStorage.get(key)) === null) await protectedStorage.set(key, old);
  await plainStorage.remove(key);
}

const moves = new Map<string, Promise<void>>();

/**
 * The first use of a credential moves it, and others wait for that, so that the old value never overwrites a newer one.
 */
async function storageOf(key: string) {
  if (!credentials.includes(key)) return plainStorage;
  if (!moves.has(key)) moves.set(key, moveFromPlain(key));
  try {
    await moves.get(key);
  } catch (error) {
    moves.delete(key);
    throw error;
  }
  return protectedStorage;
}

/** The stored text; null when there is none or the device's storage fails. */
export async function getValueFromAsyncStorage(key: string): Promise<string | null> {
  try {
    return await (await storageOf(key)).get(key);
  } catch {
    return null;
  }
}

export async function saveValueToAsyncStorage(key: string, value: string): Promise<void> {
  try {
    await (await storageOf(key)).set(key, value);
  } catch {
    // These values are a convenience: a storage that is full or locked never breaks a screen.
  }
}

export async function removeItemForKey(key: string): Promise<void | null> {
  try {
    await (await storageOf(key)).remove(key);
  } catch {
    return null;
  }
}

/** A stored list, such as the user ids in "dismissBanner". Anything else stored there counts as an empty one. */
export async function getListFromAsyncStorage(key: string): Promise<string[]> {
  const list = parseJSON(await getValueFromAsyncStorage(key));
  return Array.isArray(list) ? list : [];
}

const tokenKeys = ['tokenType', 'accessToken', 'idToken', 'refreshToken', 'expiresOn'] as const;

/** The stored tokens, null where there is none. A missing life counts as 0. */
export async function getTokensAsync(toNumber: (text: string | null) => number = Number) {
  const texts = await Promise.all(tokenKeys.map(name => getValueFromAsyncStorage(AsyncStorageKey[name])));
  const [tokenType, accessToken, idToken, refreshToken, expiresOn = null] = texts;
  return { tokenType, accessToken, idToken, refreshToken, expiresOn: toNumber(expiresOn) };
}
