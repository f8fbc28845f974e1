import { requireNativeModule } from 'expo';
import * as LocalAuthentication from 'expo-local-authentication';
import { CANCELLED, type Biometrics } from './types';

export const biometrics: Biometrics = {
  async sensor() {
    const [hasHardware, level] = await Promise.all([
      LocalAuthentication.hasHardwareAsync(),
      LocalAuthentication.getEnrolledLevelAsync(),
    ]);
    return { hasHardware, isReady: level === LocalAuthentication.SecurityLevel.BIOMETRIC_STRONG };
  },

  async confirm({ message, cancel }) {
    const result = await LocalAuthentication.authenticateAsync({
      promptMessage: message,
      cancelLabel: cancel,
      // The phone's own code is known to more people than its owner.
      disableDeviceFallback: true,
      biometricsSecurityLevel: 'strong',
    });
    if (result.success) return { success: true };
    return { success: false, errorCode: result.error === 'user_cancel' ? CANCELLED : result.error };
  },

  // Looked up on use: without it, everything but a new registration works.
  sign: text => requireNativeModule('DeviceSignature').sign(text),
};
