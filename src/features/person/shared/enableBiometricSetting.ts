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
  // A key whose signature is lost signs nobody in.
  await (pubkey && signature ? enableBiometric(pubkey) : generateRSAKeys());
}
