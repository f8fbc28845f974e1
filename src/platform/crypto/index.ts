import {
  AESEncryptionKey,
  AESSealedData,
  aesDecryptAsync,
  aesEncryptAsync,
  CryptoDigestAlgorithm,
  digestStringAsync,
} from 'expo-crypto';

export { randomUUID } from 'expo-crypto';

/** A hash, by which something can be named without telling what it is. */
export const digest = (text: string) => digestStringAsync(CryptoDigestAlgorithm.SHA256, text);

const keyOf = async (secret: string) => AESEncryptionKey.import(await digest(`key of ${secret}`), 'hex');

/** Encrypts a text, to be read only with the same secret. Fails in a browser whose page didn't come over https. */
export async function seal(text: string, secret: string): Promise<string> {
  const sealed = await aesEncryptAsync(btoa(encodeURIComponent(text)), await keyOf(secret));
  return (await sealed.combined('base64')) as string;
}

/** The text again; fails with another secret, or when something was changed. */
export async function unseal(sealed: string, secret: string): Promise<string> {
  const data = AESSealedData.fromCombined(sealed);
  return decodeURIComponent(atob(await aesDecryptAsync(data, await keyOf(secret), { output: 'base64' })));
}
