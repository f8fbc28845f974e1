import type { TextKey } from '@/common/texts/text';

export interface Passwords {
  /** Empty while the first password is created. */
  current: string;
  next: string;
  repeated: string;
}

const holds =
  (...patterns: RegExp[]) =>
  (password: string) =>
    patterns.every(pattern => pattern.test(password));

/** What a new password needs. Letters and digits of other scripts count for its length only. */
export const passwordRules: [text: TextKey, isMet: (password: string) => boolean][] = [
  ['ChangePassword.validation1', password => password.length >= 8],
  ['ChangePassword.validation2', holds(/[a-z]/, /[A-Z]/)],
  ['ChangePassword.validation3', holds(/[0-9]/)],
  ['ChangePassword.validation4', holds(/[!-/:-@[-`{-~\s]/)],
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
