import { requireNativeModule } from 'expo';
import * as LocalAuthentication from 'expo-local-authentication';
import * as SecureStore from 'expo-secure-store';
import { CANCELLED, type Biometrics } from './types';

const STORAGE_KEY = 'signature';

const protectedOptions = {
  // A separate service, since other entries of the key chain can be read without biometrics.
  keychainService: 'biometrics',
  requireAuthentication: true,
  keychainAccessible: SecureStore.WHEN_UNLOCKED_THIS_DEVICE_ONLY,
};

/** Both systems write this error in English, whatever the phone's language. */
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
      // Don't accept the phone's passcode instead, since other people may know it.
      disableDeviceFallback: true,
      biometricsSecurityLevel: 'strong',
    });
    if (result.success) return { success: true };
    return { success: false, errorCode: result.error === 'user_cancel' ? CANCELLED : result.error };
  },

  async keep(text, { message }) {
    // Delete the old text first: otherwise an iPhone would ask for the finger or face with which it was stored.
    await biometrics.forget();
    try {
      await SecureStore.setItemAsync(STORAGE_KEY, text, {
        ...protectedOptions,
        authenticationPrompt: message,
      });
      return true;
    } catch (error) {
      if (isCancelled(error)) return false;
      throw error;
    }
  },

  async read({ message }) {
    try {
      const text = await SecureStore.getItemAsync(STORAGE_KEY, {
        ...protectedOptions,
        authenticationPrompt: message,
      });
      return { success: true, text };
    } catch (error) {
      return { success: false, errorCode: isCancelled(error) ? CANCELLED : String(error) };
    }
  },

  forget: () => SecureStore.deleteItemAsync(STORAGE_KEY, protectedOptions),

  // The module is only looked up when it is needed: if it is missing, only new registrations fail.
  sign: text => requireNativeModule('DeviceSignature').sign(text),
};
