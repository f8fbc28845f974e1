import { getRandomBytes } from 'expo-crypto';
import * as SecureStore from 'expo-secure-store';
import { createMMKV } from 'react-native-mmkv';
import type { TextFile, TextStorage } from './types';

const options = { keychainAccessible: SecureStore.AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY };

/** The phone's key chain or key store. */
export const protectedStorage: TextStorage = {
  get: key => SecureStore.getItemAsync(key, options),
  set: (key, text) => SecureStore.setItemAsync(key, text, options),
  remove: key => SecureStore.deleteItemAsync(key, options),
};

async function readOrMakeKey() {
  const stored = await protectedStorage.get('storeKey');
  if (stored) return stored;
  const letters = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789-_';
  const key = Array.from(getRandomBytes(32), byte => letters[byte % letters.length]).join('');
  await protectedStorage.set('storeKey', key);
  return key;
}

/** One run for all who ask; after a failure (a key store that is still locked) the next one tries again. */
function once<Value>(make: () => Promise<Value>) {
  let made: Promise<Value> | undefined;
  return () => {
    made ??= make().catch(error => {
      made = undefined;
      throw error;
    });
    return made;
  };
}

const encryptionKey = once(readOrMakeKey);

const openEncrypted = async (id: string) =>
  createMMKV({ id, encryptionKey: await encryptionKey(), encryptionType: 'AES-256' });

export async function openTextFile(id: string): Promise<TextFile> {
  const file = await openEncrypted(id);
  return {
    keys: () => file.getAllKeys(),
    get: key => file.getString(key),
    set: (key, text) => file.set(key, text),
    remove: key => void file.remove(key),
  };
}

const plain = once(() => openTextFile('values'));

export const plainStorage: TextStorage = {
  get: async key => (await plain()).get(key) ?? null,
  set: async (key, text) => (await plain()).set(key, text),
  remove: async key => (await plain()).remove(key),
};
