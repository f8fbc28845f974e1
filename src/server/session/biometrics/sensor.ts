import { getLocalizedText } from '@/base/texts/text';
import { biometrics } from '@/platform/biometrics';

export const BIOMETRIC_ERROR_NO_HARDWARE = 'BIOMETRIC_ERROR_NO_HARDWARE';

/** Whether the phone can recognize its owner by finger or face. The status is a text, because it is stored as one. */
export async function isSensorAvailable(): Promise<{ status: 'true' | 'false'; message?: string }> {
  const { isReady, hasHardware } = await biometrics.sensor();
  if (!hasHardware) return { status: 'false', message: BIOMETRIC_ERROR_NO_HARDWARE };
  return { status: isReady ? 'true' : 'false' };
}

export interface PromptTexts {
  promptMessage?: string;
  cancelButtonText?: string;
}

export const promptTexts = ({ promptMessage, cancelButtonText }: PromptTexts = {}) => ({
  message: promptMessage || getLocalizedText('BiometricModal.fingerprintPrompt'),
  cancel: cancelButtonText || getLocalizedText('BiometricModal.fingerprintCancel'),
});

/** Asks for the finger or face with the prompt of the phone's system. */
export const confirmWithBiometrics = (texts?: PromptTexts) => biometrics.confirm(promptTexts(texts));
