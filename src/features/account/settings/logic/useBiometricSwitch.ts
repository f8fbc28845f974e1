/*
 * Works out the state of the biometric switch from two sources: what the sensor reports and the
 * status stored on the phone. Both are read when useOnVisible calls back and again after an
 * attempt to register or unregister, so the switch shows what was achieved, not what was pressed.
 */
import { useState } from 'react';
import { AsyncStorageKey, getValueFromAsyncStorage } from '@/base/helpers/deviceStorage';
import { useOnVisible } from '@/base/navigation/useOnVisible';
import { getLocalizedText } from '@/base/texts/text';
import { enableBiometricSetting } from '@/features/person/shared/enableBiometricSetting';
import { authErrorToast, errorMessageToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { unregisterPhone } from '@/server/session/biometrics/registration';
import { BIOMETRIC_ERROR_NO_HARDWARE, isSensorAvailable } from '@/server/session/biometrics/sensor';

/** The switch for signing in by fingerprint or face on this phone. */
export function useBiometricSwitch() {
  const [{ hasHardware, isReady, isOn }, setState] = useState({
    hasHardware: false,
    isReady: false,
    isOn: false,
  });

  async function handleAppStateChange() {
    const { status, message } = await isSensorAvailable();
    const stored = await getValueFromAsyncStorage(AsyncStorageKey.biometricStatus);
    const isSensorReady = status === 'true';
    // Set in one step after both reads, so no render mixes old and new values. A stored 'true'
    // counts as off while the sensor isn't ready.
    setState({
      hasHardware: message !== BIOMETRIC_ERROR_NO_HARDWARE,
      isReady: isSensorReady,
      isOn: isSensorReady && stored === 'true',
    });
  }
  useOnVisible(handleAppStateChange);

  const { mutateAsync, isPending } = useMutation(async () => {
    if (!isReady) return errorMessageToast(getLocalizedText('Settings.biometricNotSetUp'));
    try {
      await (isOn ? unregisterPhone() : enableBiometricSetting());
    } catch (error) {
      authErrorToast(error);
    }
    // Also runs after a failure, since the error is handled above.
    await handleAppStateChange();
  });

  return { hasHardware, isOn, isPending, change: () => void mutateAsync() };
}
