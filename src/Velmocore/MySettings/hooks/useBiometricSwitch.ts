/*
 * Drives the switch for biometric sign-in from two sources, the state of the sensor and the status
 * stored on the phone. Both are read together into one state, and a change is followed by another
 * reading instead of being assumed to have worked.
 */
import { useState } from 'react';
import { handleAuthErrorMessage } from '@/App/network/errorTexts';
import type { ApiError } from '@/App/network/send';
import { useAct } from '@/App/network/useAct';
import {
  disableBiometric,
  enableBiometric,
  generateRSAKeys,
  getBiometricCreds,
} from '@/App/session/biometrics/registration';
import {
  BIOMETRIC_ERROR_NO_HARDWARE,
  biometricPrompt,
  isSensorAvailable,
} from '@/App/session/biometrics/sensor';
import { AsyncStorageKey, getValueFromAsyncStorage } from '@/common/helpers/deviceStorage';
import { getLocalizedText } from '@/common/texts/text';
import { errorToast, failureToast } from './toasts';
import { useWhenSeen } from './useWhenSeen';

/** The phone's own check comes first: whoever else holds it mustn't register their finger. */
async function enableBiometricSetting() {
  // A check that doesn't succeed ends here without an error, so no toast follows.
  if (!(await biometricPrompt()).success) return;
  const { pubkey, signature } = await getBiometricCreds();
  // A key whose signature is lost signs nobody in.
  await (pubkey && signature ? enableBiometric(pubkey) : generateRSAKeys());
}

/** Signing in by finger or face on this phone. */
export function useBiometricSwitch() {
  const [{ hasHardware, isReady, isOn }, setState] = useState({
    hasHardware: false,
    isReady: false,
    isOn: false,
  });

  async function handleAppStateChange() {
    const { status, message } = await isSensorAvailable();
    const stored = await getValueFromAsyncStorage(AsyncStorageKey.biometricStatus);
    // The status is compared as text: 'true' is a string here, not a boolean.
    const isSensorReady = status === 'true';
    // A stored 'true' isn't enough for isOn: while the sensor isn't ready, the switch shows off.
    setState({
      hasHardware: message !== BIOMETRIC_ERROR_NO_HARDWARE,
      isReady: isSensorReady,
      isOn: isSensorReady && stored === 'true',
    });
  }
  useWhenSeen(handleAppStateChange);

  const { run, isActing } = useAct(async () => {
    // Without a ready sensor nothing is changed or read again; the person only learns why.
    if (!isReady) return errorToast(getLocalizedText('Settings.biometricNotSetUp'));
    try {
      await (isOn ? disableBiometric() : enableBiometricSetting());
    } catch (error) {
      failureToast(error as ApiError, handleAuthErrorMessage);
    }
    // Runs after a failure too, so the switch shows what is stored.
    await handleAppStateChange();
  });

  return { hasHardware, isOn, isActing, change: () => void run() };
}
