import { randomInt } from 'node:crypto';
import { CODE_LENGTH } from '../src/server/network/endpoints/loginService.ts';
import type { Message, Attempts } from './records.ts';
import type { Call } from './routers.ts';

const SECOND = 1000;
const MINUTE = 60 * SECOND;

/** The number of codes that can be sent within any quarter of an hour. */
const MAX_SENDINGS = 5;
const PERIOD = 15 * MINUTE;
const RESEND_WAIT = 30 * SECOND;

const CODE_VALID_MS = 10 * MINUTE;
const MAX_TRIES = 5;
const LOCK_MS = 5 * MINUTE;

/** A time in the format of the login service: minutes, a colon, and seconds. */
function formatLockTime(ms: number) {
  const seconds = Math.max(0, Math.ceil(ms / SECOND));
  return `${Math.floor(seconds / 60)}:${String(seconds % 60).padStart(2, '0')}`;
}

/**
 * Sends a new code, which replaces an earlier one, or returns how long no code can be sent. `key` is needed to check the
 * code: by default it is the receiver.
 */
export function sendCode(
  { state, now, sendMessage }: Call,
  message: Omit<Message, 'code' | 'text'> & { text: (code: string) => string },
  key = message.to,
) {
  const sendings = (state.codes[key]?.sendings ?? []).filter(sentAt => sentAt > now - PERIOD);
  if (sendings.length >= MAX_SENDINGS) return { locked: formatLockTime(sendings[0]! + PERIOD - now) };

  const code = String(randomInt(10 ** CODE_LENGTH)).padStart(CODE_LENGTH, '0');
  state.codes[key] = {
    code,
    to: message.to,
    sentAt: now,
    wrongTries: 0,
    sendings: [...sendings, now],
    lockedUntil: 0,
  };
  sendMessage({ ...message, text: message.text(code), code });
  return { wait: formatLockTime(RESEND_WAIT) };
}

/** How long no further attempt is possible, or undefined if there is no lock. */
export const getRemainingLock = ({ lockedUntil }: Attempts, now: number) =>
  lockedUntil > now ? formatLockTime(lockedUntil - now) : undefined;

/** Counts a wrong attempt. After too many of them, further attempts are locked for a while. */
export function countWrongTry(tries: Attempts, now: number, lockMs = LOCK_MS) {
  tries.wrongTries += 1;
  if (tries.wrongTries % MAX_TRIES === 0) tries.lockedUntil = now + lockMs;
  return getRemainingLock(tries, now);
}

/** Checks a code, which can be used only once. A lock ends after its time, or when a new code is sent. */
export function checkCode(
  { state, now }: Call,
  key: string,
  entered: unknown,
): { right: boolean; locked?: string } {
  const sentCode = state.codes[key];
  if (!sentCode || sentCode.sentAt + CODE_VALID_MS < now) return { right: false };
  const locked = getRemainingLock(sentCode, now);
  if (locked) return { right: false, locked };
  if (entered !== sentCode.code) return { right: false, locked: countWrongTry(sentCode, now) };
  delete state.codes[key];
  return { right: true };
}

export const getCodeText =
  ({ translate }: Call) =>
  (code: string) =>
    translate({ en: `${code} is your Pellio code.`, ar: `رمز التحقق الخاص بك في بيليو هو ${code}.` });
