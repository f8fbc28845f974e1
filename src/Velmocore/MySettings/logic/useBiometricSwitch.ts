/*
 * Keeps the state of a biometric switch and flips it on request. The state is read from the sensor
 * and then from the device's storage, by the callback given to useWhenSeen and again after each
 * attempt to switch. Until the first reading all three flags are false, so a press that early only
 * shows the toast.
 */
import { useState } from 'react';
import { useAct } from '@/App/network/useAct';
import { disableBiometric } from '@/App/session/biometrics/registration';
import { BIOMETRIC_ERROR_NO_HARDWARE, isSensorAvailable } from '@/App/session/biometrics/sensor';
import { AsyncStorageKey, getValueFromAsyncStorage } from '@/common/helpers/deviceStorage';
import { getLocalizedText } from '@/common/texts/text';
import { enableBiometricSetting } from '../../shared/enableBiometricSetting';
import { authErrorToast, errorMessageToast } from '@/App/network/toasts';
import { useWhenSeen } from './useWhenSeen';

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
    const isSensorReady = status === 'true';
    // Both sources must agree: a stored 'true' with a sensor status of 'false' gives isOn false.
    setState({
      hasHardware: message !== BIOMETRIC_ERROR_NO_HARDWARE,
      isReady: isSensorReady,
      isOn: isSensorReady && stored === 'true',
    });
  }
  useWhenSeen(handleAppStateChange);

  const { run, isActing } = useAct(async () => {
    if (!isReady) return errorMessageToast(getLocalizedText('Settings.biometricNotSetUp'));
    try {
      await (isOn ? disableBiometric() : enableBiometricSetting());
    } catch (error) {
      authErrorToast(error);
    }
    // Runs after a caught failure too, so the switch shows what is stored, not what was pressed.
    await handleAppStateChange();
  });

  return { hasHardware, isOn, isActing, change: () => void run() };
}
