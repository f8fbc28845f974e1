/*
 * Turns passwords into salted scrypt hashes and checks passwords against them. The salt is stored
 * in front of its hash, so one string is all that a check needs.
 */
import { randomBytes, scryptSync, timingSafeEqual } from 'node:crypto';

/**
 * Both functions split the bytes here. Another length, or another `N`, would make existing hashes
 * fail.
 */
const SALT_LENGTH = 16;
const hashWithSalt = (password: string, salt: Buffer) => scryptSync(password, salt, 32, { N: 1024 });

export function hashPassword(password: string) {
  const salt = randomBytes(SALT_LENGTH);
  return Buffer.concat([salt, hashWithSalt(password, salt)]).toString('base64');
}

export function isPasswordCorrect(password: unknown, hash: string | undefined) {
  if (!hash || typeof password !== 'string') return false;
  const storedBytes = Buffer.from(hash, 'base64');
  // Throws if the lengths differ, so exactly 32 bytes must follow the salt.
  return timingSafeEqual(
    storedBytes.subarray(SALT_LENGTH),
    hashWithSalt(password, storedBytes.subarray(0, SALT_LENGTH)),
  );
}

/** Whether a password has eight characters, with upper and lower case letters, a digit and a special character. */
export const isStrongPassword = (password: unknown): password is string =>
  typeof password === 'string' &&
  password.length >= 8 &&
  [/[a-z]/, /[A-Z]/, /\d/, /[\s!-/:-@[-`{-~]/].every(rule => rule.test(password));
