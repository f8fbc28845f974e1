import {
  AESEncryptionKey,
  AESSealedData,
  aesDecryptAsync,
  aesEncryptAsync,
  CryptoDigestAlgorithm,
  digestStringAsync,
} from 'expo-crypto';

export { randomUUID } from 'expo-crypto';

/** A hash, which identifies a text without revealing it. */
export const digest = (text: string) => digestStringAsync(CryptoDigestAlgorithm.SHA256, text);

const importKey = async (secret: string) => AESEncryptionKey.import(await digest(`key of ${secret}`), 'hex');

/** Encrypts a text with a secret. Fails in a browser if the page wasn't loaded over HTTPS. */
export async function seal(text: string, secret: string): Promise<string> {
  const sealed = await aesEncryptAsync(btoa(encodeURIComponent(text)), await importKey(secret));
  return (await sealed.combined('base64')) as string;
}

/** Decrypts a text. Fails if the secret is wrong or the encrypted text was changed. */
export async function unseal(encrypted: string, secret: string): Promise<string> {
  const data = AESSealedData.fromCombined(encrypted);
  return decodeURIComponent(atob(await aesDecryptAsync(data, await importKey(secret), { output: 'base64' })));
}
