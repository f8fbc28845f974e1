import { authDisableBiometric, authEnableBiometric } from '@/server/network/authService';
import { ask } from '@/server/network/wrapper';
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

const { biometricPubKey, biometricStatus, signature: signatureKey } = AsyncStorageKey;
/** The key for a mark of who signed in here last. The registration on this phone, or the refusal of it, is theirs. */
const OWNER = 'biometricOwner';

/** A hash, since it stays on the phone after the logout. Browsers make none on an address without encryption. */
const markOf = (person: string) => digest(person).catch(() => '');

export async function getBiometricCreds() {
  const [signature, pubkey] = await Promise.all(
    [signatureKey, biometricPubKey].map(getValueFromAsyncStorage),
  );
  return { signature: signature!, pubkey: pubkey! };
}

const saveBiometricCreds = (publicKey: string, signature: string) =>
  Promise.all([
    saveValueToAsyncStorage(biometricPubKey, publicKey),
    saveValueToAsyncStorage(signatureKey, signature),
  ]);

const removeStorageCreds = () => Promise.all([biometricPubKey, signatureKey].map(removeItemForKey));

/** Registers a key at the login service, be it new or one that this phone has kept. */
export async function enableBiometric(publicKey: string) {
  const { azureID } = store.getState().app.AppReducer.userData;
  const params = { userId: azureID, deviceId: await device.id(), publicKey };
  await ask(authEnableBiometric, { params });
  await saveValueToAsyncStorage(biometricStatus, 'true');
}

/** The key goes first: whatever the service answers, nobody signs in with it any more. */
export async function disableBiometric() {
  await removeStorageCreds();
  await ask(authDisableBiometric, { params: { deviceID: await device.id() } });
  await saveValueToAsyncStorage(biometricStatus, 'false');
}

/** Makes the phone's key and registers it. */
export async function generateRSAKeys() {
  const { publicKey, signature } = await biometrics.sign(await device.id());
  await saveBiometricCreds(publicKey, signature);
  await enableBiometric(publicKey);
}

/** Somebody has signed in. What the phone knows of another person's finger is forgotten, their refusal too. */
export async function claimBiometrics(person: string) {
  const [owner, mark] = await Promise.all([getValueFromAsyncStorage(OWNER), markOf(person)]);
  if (owner === mark) return;
  if (owner) await Promise.all([removeStorageCreds(), removeItemForKey(biometricStatus)]);
  await saveValueToAsyncStorage(OWNER, mark);
}
