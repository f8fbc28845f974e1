import { authDisableBiometric, authEnableBiometric } from '@/server/network/authService';
import { sendRequest } from '@/server/network/wrapper';
import { store } from '@/base/store/handle';
import {
  AsyncStorageKey,
  getValueFromAsyncStorage,
  removeItemForKey,
  saveValueToAsyncStorage,
} from '@/base/helpers/deviceStorage';
import { biometrics } from '@/platform/biometrics';
import { digest } from '@/platform/crypto';
import { device } from '@/platform/device';
import { promptTexts } from './sensor';

const { biometricPubKey, biometricStatus, signature: signatureKey } = AsyncStorageKey;
/** The key for a mark of who signed in here last. The registration on this phone, or the refusal of it, is theirs. */
const OWNER = 'biometricOwner';

/** A hash, since it stays on the phone after the logout. Browsers make none on an address without encryption. */
const markOf = (person: string) => digest(person).catch(() => '');

/** False when the person thinks better of it. */
export async function saveBiometricCreds(publicKey: string, signature: string) {
  const isKept = await biometrics.keep(signature, promptTexts());
  if (isKept) await saveValueToAsyncStorage(biometricPubKey, publicKey);
  return isKept;
}

export const removeStorageCreds = () =>
  Promise.all([
    removeItemForKey(biometricPubKey),
    // A key store that fails now is asked again: nothing is read there without the finger.
    biometrics.forget().catch(() => {}),
  ]);

/** Without a signature nobody can sign in by finger, and the offer to do so has to come again. */
export const forgetRegistration = () =>
  Promise.all([removeStorageCreds(), removeItemForKey(biometricStatus)]);

/** Asks for the finger or face, and says what came of it. A finger that was added later has ended the signature. */
export async function getBiometricCreds() {
  const { text, ...outcome } = await biometrics.read(promptTexts());
  if (outcome.success && !text) await forgetRegistration();
  return { ...outcome, signature: text ?? null, pubkey: await getValueFromAsyncStorage(biometricPubKey) };
}

/** Earlier versions kept the signature where it is read without a question. */
export async function endFormerRegistration() {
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

/** The key goes first: whatever the service answers, nobody signs in with it any more. */
export async function unregisterPhone() {
  await removeStorageCreds();
  const answer = await sendRequest(authDisableBiometric, { params: { deviceID: await device.id() } });
  await saveValueToAsyncStorage(biometricStatus, 'false');
  return answer;
}

/** Makes a new key for the phone. An Android asks for the finger or face on the way. Undefined when that is refused. */
export async function makeKey() {
  const { publicKey, signature } = await biometrics.sign(await device.id());
  return (await saveBiometricCreds(publicKey, signature)) ? publicKey : undefined;
}

/** From now on the person in front of this phone signs in with a finger or face. */
export async function registerPhone() {
  const publicKey = await makeKey();
  if (publicKey) await registerKey(publicKey);
}

/** Somebody has signed in. What the phone knows of another person's finger is forgotten, their refusal too. */
export async function claimBiometrics(person: string) {
  const [owner, mark] = await Promise.all([getValueFromAsyncStorage(OWNER), markOf(person)]);
  if (owner === mark) return;
  if (owner) await forgetRegistration();
  await saveValueToAsyncStorage(OWNER, mark);
}
