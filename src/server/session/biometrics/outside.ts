import type { BiometricResult } from '@/platform/biometrics/types';
import { createKey, registerKey, unregisterPhone } from './registration';
import { confirmWithBiometrics, type PromptTexts } from './sensor';

// For pages outside this repository, which use callbacks. Our own screens use the promises of the neighbouring files.

type Callback = (answer: unknown) => void;
const noop = () => {};

/** @public An error that `onResult` throws is passed to `onFailure`, too. */
export const biometricPrompt = (
  onResult: (outcome: BiometricResult) => void,
  texts?: PromptTexts | null,
  onFailure: Callback = noop,
) =>
  void confirmWithBiometrics(texts ?? {})
    .then(onResult)
    .catch(onFailure);

/** @public `props` are those of the page, and aren't used: the user comes from the store. */
export const enableBiometric = (
  _props: unknown,
  publicKey: string,
  onSuccess: Callback = noop,
  onFailure: Callback = noop,
) => void registerKey(publicKey).then(onSuccess, onFailure);

/** @public */
export const disableBiometric = (_props: unknown, onSuccess: Callback = noop, onFailure: Callback = noop) =>
  void unregisterPhone().then(onSuccess, onFailure);

/** @public If there is no key, because creating it failed or the user has cancelled, no callback is called. */
export const generateRSAKeys = (props: unknown, onSuccess?: Callback, onFailure?: Callback) =>
  void createKey().then(
    publicKey => publicKey && enableBiometric(props, publicKey, onSuccess, onFailure),
    noop,
  );

/** @public Android and iOS create their keys in the same way. */
export { generateRSAKeys as generateRSAKeysIOS, generateRSAKeys as generateRSAKeysAndroid };
