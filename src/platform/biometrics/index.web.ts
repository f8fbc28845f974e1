import { CANCELLED, type Biometrics } from './types';

/** A browser has no sensor. With this entry in its local storage a question stands in for the finger. */
export const SENSOR_SWITCH = 'biometricSensor';

const isOn = () => localStorage.getItem(SENSOR_SWITCH) === 'on';
const toBase64 = (bytes: ArrayBuffer) => btoa(String.fromCharCode(...new Uint8Array(bytes)));

export const biometrics: Biometrics = {
  sensor: async () => ({ hasHardware: isOn(), isReady: isOn() }),

  confirm: async ({ message }) =>
    window.confirm(message) ? { success: true } : { success: false, errorCode: CANCELLED },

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
