import {
  enableBiometric,
  generateRSAKeys,
  getBiometricCreds,
} from '@/server/session/biometrics/registration';
import { biometricPrompt } from '@/server/session/biometrics/sensor';

/**
 * Registers this phone for signing in by finger or face. The phone's own check comes first: whoever else holds it
 * mustn't register theirs.
 */
export async function enableBiometricSetting() {
  if (!(await biometricPrompt()).success) return;
  const { pubkey, signature } = await getBiometricCreds();
  // Without a signature the stored key can't be used for signing in, so a new one is made.
  await (pubkey && signature ? enableBiometric(pubkey) : generateRSAKeys());
}
