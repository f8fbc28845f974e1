import { requireNativeModule } from 'expo';
import * as LocalAuthentication from 'expo-local-authentication';
import * as SecureStore from 'expo-secure-store';
import { CANCELLED, type Biometrics } from './types';

const KEPT = 'signature';

const guarded = {
  // Apart from what is read without a question.
  keychainService: 'biometrics',
  requireAuthentication: true,
  keychainAccessible: SecureStore.WHEN_UNLOCKED_THIS_DEVICE_ONLY,
};

/** Both systems say so in English, whatever the phone's language. */
const isCancelled = (error: unknown) => /user canceled/i.test(String(error));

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

  async keep(text, { message }) {
    // An iPhone would ask for the finger with which the former one was kept.
    await biometrics.forget();
    try {
      await SecureStore.setItemAsync(KEPT, text, { ...guarded, authenticationPrompt: message });
      return true;
    } catch (error) {
      if (isCancelled(error)) return false;
      throw error;
    }
  },

  async read({ message }) {
    try {
      const text = await SecureStore.getItemAsync(KEPT, { ...guarded, authenticationPrompt: message });
      return { success: true, text };
    } catch (error) {
      return { success: false, errorCode: isCancelled(error) ? CANCELLED : String(error) };
    }
  },

  forget: () => SecureStore.deleteItemAsync(KEPT, guarded),

  // Looked up on use: without it, everything but a new registration works.
  sign: text => requireNativeModule('DeviceSignature').sign(text),
};
