/*
 * Stores a public key for a phone of the signed-in user, removes it again, and later exchanges a
 * signature for a session token. The three routes share `state.devices`, which maps a device id to
 * an account id and the text of the key. The route that verifies has no signed-in account to start
 * from and finds it through this entry, so a phone has to be registered first.
 */
import { createPublicKey, verify } from 'node:crypto';
import { refuseLogin } from '../../refusals.ts';
import { getBody, type Service } from '../../routers.ts';
import { signIn } from '../../sessions.ts';

/** Reads a public key, which is sent as the body of a PEM text: Base64, with or without line breaks. */
function readKey(body: unknown) {
  try {
    // `Buffer.from` skips line breaks and doesn't throw on malformed Base64, so it is
    // `createPublicKey` that rejects bad input. A missing key arrives here as the text "undefined"
    // and fails in the same way.
    return createPublicKey({ key: Buffer.from(String(body), 'base64'), format: 'der', type: 'spki' });
  } catch {
    throw refuseLogin({ en: 'This is no public key.', ar: 'المفتاح غير صالح.' }, 'AUTH-BIO-0001');
  }
}

const isSigned = (text: string, publicKey: string, signature: unknown) =>
  verify('sha256', Buffer.from(text), readKey(publicKey), Buffer.from(String(signature), 'base64'));

/** Sign-in by fingerprint or face: the phone proves that it has the private key of the registered public key. */
export const biometrics: Service = ({ anyone, patients }, endpoints) => {
  patients.post(endpoints.BASE_URL + endpoints.AUTH_ENABLE_BIOMETRIC, ({ state, account, ...call }) => {
    const body = getBody<Record<string, string>>(call);
    if (body.userId !== account.id || !body.deviceId) {
      throw refuseLogin({ en: 'This is not your account.', ar: 'هذا الحساب لا يخصك.' }, 'AUTH-BIO-0002');
    }
    // The result is dropped. The call is here to throw before an unreadable key is stored.
    readKey(body.publicKey);
    state.devices[body.deviceId] = { accountId: account.id, publicKey: body.publicKey ?? '' };
    return { body: {} };
  });

  patients.post(endpoints.BASE_URL + endpoints.AUTH_DISABLE_BIOMETRIC, ({ state, account, body }) => {
    const id = String(body.deviceID);
    // An unknown device, or one of another account, stays as it is, and the answer is the same as
    // after a removal.
    if (state.devices[id]?.accountId === account.id) delete state.devices[id];
    return { body: {} };
  });

  anyone.post(endpoints.BASE_URL + endpoints.AUTH_VERIFY_BIOMETRIC, call => {
    const { deviceId = '', signature = '' } = getBody<Partial<Record<string, string>>>(call);
    const device = call.state.devices[deviceId];
    // The entry holds only the account's id. If that account is gone, this is undefined and the
    // request ends in the same refusal as for an unknown phone.
    const account = device && call.state.accounts[device.accountId];
    if (account && isSigned(deviceId, device.publicKey, signature))
      return { body: { token: signIn(call, account) } };
    throw refuseLogin(
      {
        en: 'This phone is not registered. Please sign in with a code.',
        ar: 'هذا الهاتف غير مسجل. يرجى الدخول برمز.',
      },
      'AUTH-BIO-0003',
    );
  });
};
