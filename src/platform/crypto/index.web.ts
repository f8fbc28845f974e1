// Browsers support all of this. The library for phones would only make the app larger, and so slow down its start.

const NONCE_BYTES = 12;

const toHex = (bytes: Uint8Array) => Array.from(bytes, byte => byte.toString(16).padStart(2, '0')).join('');
const toBytes = (text: string) => Uint8Array.from(text, letter => letter.charCodeAt(0));
const sha256 = async (text: string) =>
  new Uint8Array(await crypto.subtle.digest('SHA-256', new TextEncoder().encode(text)));

/** `crypto.randomUUID` is missing if the page was loaded from another machine without HTTPS. */
export function randomUUID() {
  const bytes = crypto.getRandomValues(new Uint8Array(16));
  bytes[6] = (bytes[6]! & 0x0f) | 0x40;
  bytes[8] = (bytes[8]! & 0x3f) | 0x80;
  return toHex(bytes).replace(/^(.{8})(.{4})(.{4})(.{4})/, '$1-$2-$3-$4-');
}

export const digest = async (text: string) => toHex(await sha256(text));

const importKey = async (secret: string) =>
  crypto.subtle.importKey('raw', await sha256(`key of ${secret}`), 'AES-GCM', false, ['encrypt', 'decrypt']);

export async function seal(text: string, secret: string) {
  const iv = crypto.getRandomValues(new Uint8Array(NONCE_BYTES));
  const key = await importKey(secret);
  const encrypted = await crypto.subtle.encrypt(
    { name: 'AES-GCM', iv },
    key,
    toBytes(encodeURIComponent(text)),
  );
  return btoa(Array.from([...iv, ...new Uint8Array(encrypted)], byte => String.fromCharCode(byte)).join(''));
}

export async function unseal(sealed: string, secret: string) {
  const bytes = toBytes(atob(sealed));
  const iv = bytes.subarray(0, NONCE_BYTES);
  const key = await importKey(secret);
  const text = await crypto.subtle.decrypt({ name: 'AES-GCM', iv }, key, bytes.subarray(NONCE_BYTES));
  return decodeURIComponent(new TextDecoder().decode(text));
}
