import type { Outcome } from '@/platform/biometrics/types';
import { makeKey, registerKey, unregisterPhone } from './registration';
import { confirmPerson, type PromptTexts } from './sensor';

// For pages outside this repository, which are called back. The screens here wait for the promises of the files beside.

type Then = (answer: unknown) => void;
const ignore = () => {};

/** @public What `onResult` throws goes to `onFailure` too. */
export const biometricPrompt = (
  onResult: (outcome: Outcome) => void,
  texts?: PromptTexts | null,
  onFailure: Then = ignore,
) =>
  void confirmPerson(texts ?? {})
    .then(onResult)
    .catch(onFailure);

/** @public `props` are those of the page. Who is signed in stands in the store. */
export const enableBiometric = (
  _props: unknown,
  publicKey: string,
  onSuccess: Then = ignore,
  onFailure: Then = ignore,
) => void registerKey(publicKey).then(onSuccess, onFailure);

/** @public */
export const disableBiometric = (_props: unknown, onSuccess: Then = ignore, onFailure: Then = ignore) =>
  void unregisterPhone().then(onSuccess, onFailure);

/** @public Calls nobody back when there is no key: it couldn't be made, or the person has thought better of it. */
export const generateRSAKeys = (props: unknown, onSuccess?: Then, onFailure?: Then) =>
  void makeKey().then(
    publicKey => publicKey && enableBiometric(props, publicKey, onSuccess, onFailure),
    ignore,
  );

/** @public Both phones make their keys in the same way. */
export { generateRSAKeys as generateRSAKeysIOS, generateRSAKeys as generateRSAKeysAndroid };
