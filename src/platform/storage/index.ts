import { getRandomBytes } from 'expo-crypto';
import * as SecureStore from 'expo-secure-store';
import { createMMKV } from 'react-native-mmkv';
import type { TextFile, TextStorage } from './types';

const options = { keychainAccessible: SecureStore.AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY };

/** The phone's secure storage: Keychain on iPhones, Keystore on Android. */
export const protectedStorage: TextStorage = {
  get: key => SecureStore.getItemAsync(key, options),
  set: (key, text) => SecureStore.setItemAsync(key, text, options),
  remove: key => SecureStore.deleteItemAsync(key, options),
};

async function readOrCreateKey() {
  const stored = await protectedStorage.get('storeKey');
  if (stored) return stored;
  const letters = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789-_';
  const key = Array.from(getRandomBytes(32), byte => letters[byte % letters.length]).join('');
  await protectedStorage.set('storeKey', key);
  return key;
}

/**
 * Shares one run between all callers. After a failure, for example if the secure storage is still locked, the next call
 * tries again.
 */
function runOnce<Value>(run: () => Promise<Value>) {
  let result: Promise<Value> | undefined;
  return () => {
    result ??= run().catch(error => {
      result = undefined;
      throw error;
    });
    return result;
  };
}

const getEncryptionKey = runOnce(readOrCreateKey);

const openEncrypted = async (id: string) =>
  createMMKV({ id, encryptionKey: await getEncryptionKey(), encryptionType: 'AES-256' });

export async function openTextFile(id: string): Promise<TextFile> {
  const file = await openEncrypted(id);
  return {
    keys: () => file.getAllKeys(),
    get: key => file.getString(key),
    set: (key, text) => file.set(key, text),
    remove: key => void file.remove(key),
  };
}

const openPlainFile = runOnce(() => openTextFile('values'));

export const plainStorage: TextStorage = {
  get: async key => (await openPlainFile()).get(key) ?? null,
  set: async (key, text) => (await openPlainFile()).set(key, text),
  remove: async key => (await openPlainFile()).remove(key),
};
