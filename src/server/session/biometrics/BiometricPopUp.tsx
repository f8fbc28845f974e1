import { useEffect } from 'react';
import { signInWithBiometrics, type BiometricSignIn } from './signIn';

/**
 * What a screen mounts when a guest asks to sign in: the finger or face where the phone is registered, else the login
 * screens. It shows nothing of its own and runs once.
 */
export function BiometricPopUp(props: BiometricSignIn) {
  useEffect(() => void signInWithBiometrics(props), []);
  return null;
}
