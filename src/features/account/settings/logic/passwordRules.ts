import type { TextKey } from '@/base/texts/text';
import { passwordPatterns } from '@/features/person/shared/passwordPatterns';

export interface Passwords {
  /** Empty while the first password is created. */
  current: string;
  next: string;
  repeated: string;
}

const holds =
  (...traits: (keyof typeof passwordPatterns)[]) =>
  (password: string) =>
    traits.every(trait => passwordPatterns[trait].test(password));

/** What a new password needs. */
export const passwordRules: [text: TextKey, isMet: (password: string) => boolean][] = [
  ['ChangePassword.validation1', holds('length')],
  ['ChangePassword.validation2', holds('small', 'capital')],
  ['ChangePassword.validation3', holds('digit')],
  ['ChangePassword.validation4', holds('sign')],
];

const isStrong = (password: string) => passwordRules.every(([, isMet]) => isMet(password));

/** What is wrong with the form, from the first field to the last. */
export function passwordErrors({ current, next, repeated }: Passwords, isChange: boolean) {
  const errors: Partial<Record<keyof Passwords, TextKey>> = {};
  if (isChange && !current) errors.current = 'ChangePassword.OldPasswordError';
  if (!next) errors.next = 'ChangePassword.NewPasswordError';
  else if (!isStrong(next)) errors.next = 'ChangePassword.validation5';
  if (!repeated) errors.repeated = 'ChangePassword.confirmPasswordError';
  else if (repeated !== next) errors.repeated = 'ChangePassword.passwordMismatchError';
  return errors;
}
