/*
 * Defines what a new password needs and checks the password form against it. The form accepts a
 * new password only if it meets all the rules, and the same list is exported for display.
 */
import type { TextKey } from '@/base/texts/text';
import { passwordPatterns } from '@/features/person/shared/passwordPatterns';

export interface Passwords {
  /** Empty if the user creates the first password. */
  current: string;
  next: string;
  repeated: string;
}

/**
 * Builds a test that passes only if all the named patterns match, so validation2 needs both a
 * small and a capital letter.
 */
const matchesPatterns =
  (...patterns: (keyof typeof passwordPatterns)[]) =>
  (password: string) =>
    patterns.every(pattern => passwordPatterns[pattern].test(password));

/** The requirements for a new password. */
export const passwordRules: [text: TextKey, isMet: (password: string) => boolean][] = [
  ['ChangePassword.validation1', matchesPatterns('length')],
  ['ChangePassword.validation2', matchesPatterns('small', 'capital')],
  ['ChangePassword.validation3', matchesPatterns('digit')],
  ['ChangePassword.validation4', matchesPatterns('sign')],
];

const isStrong = (password: string) => passwordRules.every(([, isMet]) => isMet(password));

/** The errors of the form, in the order of the fields. */
export function passwordErrors({ current, next, repeated }: Passwords, isChange: boolean) {
  const errors: Partial<Record<keyof Passwords, TextKey>> = {};
  if (isChange && !current) errors.current = 'ChangePassword.OldPasswordError';
  if (!next) errors.next = 'ChangePassword.NewPasswordError';
  else if (!isStrong(next)) errors.next = 'ChangePassword.validation5';
  // Checked independently of the strength: "short" entered twice gives only validation5, for the
  // new password.
  if (!repeated) errors.repeated = 'ChangePassword.confirmPasswordError';
  else if (repeated !== next) errors.repeated = 'ChangePassword.passwordMismatchError';
  // An empty object means that the form has no errors.
  return errors;
}
