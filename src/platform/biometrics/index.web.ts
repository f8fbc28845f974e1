import { protectedStorage } from '../storage';
import { CANCELLED, type Biometrics } from './types';

/** Browsers have no sensor. If local storage contains this entry with the value "on", a dialog replaces the sensor. */
export const SENSOR_SWITCH = 'biometricSensor';

/** The key of the text that can only be read after a confirmation. */
const STORAGE_KEY = 'fingerSignature';

const isOn = () => localStorage.getItem(SENSOR_SWITCH) === 'on';
const toBase64 = (bytes: ArrayBuffer) => btoa(String.fromCharCode(...new Uint8Array(bytes)));

export const biometrics: Biometrics = {
  sensor: async () => ({ hasHardware: isOn(), isReady: isOn() }),

  confirm: async ({ message }) =>
    window.confirm(message) ? { success: true } : { success: false, errorCode: CANCELLED },

  async keep(text, texts) {
    const { success } = await biometrics.confirm(texts);
    if (success) await protectedStorage.set(STORAGE_KEY, text);
    return success;
  },

  async read(texts) {
    const result = await biometrics.confirm(texts);
    return result.success ? { ...result, text: await protectedStorage.get(STORAGE_KEY) } : result;
  },

  forget: () => protectedStorage.remove(STORAGE_KEY),

  async sign(text) {
    const { subtle } = globalThis.crypto;
    const algorithm = {
      name: 'RSASSA-PKCS1-v1_5',
      hash: 'SHA-256',
      modulusLength: 2048,
      publicExponent: new Uint8Array([1, 0, 1]),
    };
    const { privateKey, publicKey } = await subtle.generateKey(algorithm, true, ['sign', 'verify']);
    const [exported, signature] = await Promise.all([
      subtle.exportKey('spki', publicKey),
      subtle.sign(algorithm.name, privateKey, new TextEncoder().encode(text)),
    ]);
    return { publicKey: toBase64(exported), signature: toBase64(signature) };
  },
};
