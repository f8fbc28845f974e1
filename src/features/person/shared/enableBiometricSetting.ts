import { device } from '@/platform/device';
import { registerPhone } from '@/server/session/biometrics/registration';
import { confirmPerson } from '@/server/session/biometrics/sensor';

/**
 * Registers this phone for signing in by finger or face. It asks for that first: whoever else holds it mustn't register
 * theirs. An Android does so by itself.
 */
export async function enableBiometricSetting() {
  if (device.platform === 'android' || (await confirmPerson()).success) await registerPhone();
}
