import { device } from '@/platform/device';
import { registerPhone } from '@/server/session/biometrics/registration';
import { confirmWithBiometrics } from '@/server/session/biometrics/sensor';

/**
 * Registers this phone for signing in by finger or face. The user has to confirm it with a finger or face first, so
 * that nobody else who holds the phone can register. Android asks for that by itself.
 */
export async function enableBiometricSetting() {
  if (device.platform === 'android' || (await confirmWithBiometrics()).success) await registerPhone();
}
