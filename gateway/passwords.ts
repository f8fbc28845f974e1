import { randomBytes, scryptSync, timingSafeEqual } from 'node:crypto';

const SALT_LENGTH = 16;
const digest = (password: string, salt: Buffer) => scryptSync(password, salt, 32, { N: 1024 });

export function hashPassword(password: string) {
  const salt = randomBytes(SALT_LENGTH);
  return Buffer.concat([salt, digest(password, salt)]).toString('base64');
}

export function isPassword(password: unknown, hash: string | undefined) {
  if (!hash || typeof password !== 'string') return false;
  const kept = Buffer.from(hash, 'base64');
  return timingSafeEqual(kept.subarray(SALT_LENGTH), digest(password, kept.subarray(0, SALT_LENGTH)));
}

/** Eight characters, both cases, a digit and a sign. */
export const isStrong = (password: unknown): password is string =>
  typeof password === 'string' &&
  password.length >= 8 &&
  [/[a-z]/, /[A-Z]/, /\d/, /[\s!-/:-@[-`{-~]/].every(rule => rule.test(password));
