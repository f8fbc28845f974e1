import {
  AsyncStorageKey,
  getValueFromAsyncStorage,
  removeItemForKey,
  saveValueToAsyncStorage,
} from '@/base/helpers/deviceStorage';
import { store } from '@/base/store/store';
import { biometrics } from '@/platform/biometrics';
import { digest } from '@/platform/crypto';
import { device } from '@/platform/device';
import { authDisableBiometric, authEnableBiometric } from '@/server/network/authService';
import { sendRequest } from '@/server/network/sendRequest';
import { promptTexts } from './sensor';

const { biometricPubKey, biometricStatus, signature: signatureKey } = AsyncStorageKey;
/** The key of a hash of the last signed-in user, whose registration or refusal is stored on this phone. */
const OWNER_KEY = 'biometricOwner';

/** The hash stays on the phone after a sign-out. Browsers can't create it on pages without HTTPS, and return "". */
const hashUser = (azureId: string) => digest(azureId).catch(() => '');

/** Returns false if the user cancels. */
export async function saveBiometricCreds(publicKey: string, signature: string) {
  const isSaved = await biometrics.keep(signature, promptTexts());
  if (isSaved) await saveValueToAsyncStorage(biometricPubKey, publicKey);
  return isSaved;
}

export const removeStorageCreds = () =>
  Promise.all([
    removeItemForKey(biometricPubKey),
    // If the key store fails now, the signature stays, but can't be read without the finger or face.
    biometrics.forget().catch(() => {}),
  ]);

/** Without the signature this sign-in doesn't work. The app then offers the registration again. */
export const forgetRegistration = () =>
  Promise.all([removeStorageCreds(), removeItemForKey(biometricStatus)]);

/**
 * Asks for the finger or face, and returns the result. If a finger was added since, the signature is no longer valid.
 */
export async function getBiometricCreds() {
  const { text, ...outcome } = await biometrics.read(promptTexts());
  if (outcome.success && !text) await forgetRegistration();
  return { ...outcome, signature: text ?? null, pubkey: await getValueFromAsyncStorage(biometricPubKey) };
}

/** Earlier versions stored the signature where it could be read without the finger or face. */
export async function removeOldRegistration() {
  if (!(await getValueFromAsyncStorage(signatureKey))) return;
  await Promise.all([removeItemForKey(signatureKey), forgetRegistration()]);
}

/** Registers the phone's key at the login service. */
export async function registerKey(publicKey: string) {
  const { azureID } = store.getState().app.AppReducer.userData;
  const params = { userId: azureID, deviceId: await device.id(), publicKey };
  const answer = await sendRequest(authEnableBiometric, { params });
  await saveValueToAsyncStorage(biometricStatus, 'true');
  return answer;
}

/** Deletes the key before the request, so that nobody can sign in with it, even if the service doesn't answer. */
export async function unregisterPhone() {
  await removeStorageCreds();
  const answer = await sendRequest(authDisableBiometric, { params: { deviceID: await device.id() } });
  await saveValueToAsyncStorage(biometricStatus, 'false');
  return answer;
}

/**
 * Creates a new key for the phone. Android asks for the finger or face first. Returns undefined if the user refuses.
 */
export async function createKey() {
  const { publicKey, signature } = await biometrics.sign(await device.id());
  return (await saveBiometricCreds(publicKey, signature)) ? publicKey : undefined;
}

/** Registers this phone, so that the user can sign in by finger or face. */
export async function registerPhone() {
  const publicKey = await createKey();
  if (publicKey) await registerKey(publicKey);
}

/** Called after a sign-in. Deletes the biometric registration, or its refusal, if it belongs to another user. */
export async function forgetOtherUsersBiometrics(azureId: string) {
  const [owner, hash] = await Promise.all([getValueFromAsyncStorage(OWNER_KEY), hashUser(azureId)]);
  if (owner === hash) return;
  if (owner) await forgetRegistration();
  await saveValueToAsyncStorage(OWNER_KEY, hash);
}
