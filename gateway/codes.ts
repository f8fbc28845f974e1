import { randomInt } from 'node:crypto';
import { CODE_LENGTH } from '../src/server/network/endpoints/loginService.ts';
import type { Call } from './doors.ts';
import type { Message, Tries } from './records.ts';

const SECOND = 1000;
const MINUTE = 60 * SECOND;

/** Codes may go out this often in a quarter of an hour, then no more until the first of them is that old. */
const SENDINGS = 5;
const PERIOD = 15 * MINUTE;
const RESEND_WAIT = 30 * SECOND;

const CODE_LIFE = 10 * MINUTE;
const TRIES = 5;
const LOCK = 5 * MINUTE;

/** As the login service writes it: minutes, a colon, seconds. */
function lockTime(ms: number) {
  const seconds = Math.max(0, Math.ceil(ms / SECOND));
  return `${Math.floor(seconds / 60)}:${String(seconds % 60).padStart(2, '0')}`;
}

/**
 * Sends a fresh code, which takes the place of an earlier one, or says how long none can be sent. `key` is what the
 * code is checked by: the receiver, unless told otherwise.
 */
export function sendCode(
  { state, now, send }: Call,
  message: Omit<Message, 'code' | 'text'> & { text: (code: string) => string },
  key = message.to,
) {
  const sendings = (state.codes[key]?.sendings ?? []).filter(sentAt => sentAt > now - PERIOD);
  if (sendings.length >= SENDINGS) return { locked: lockTime(sendings[0]! + PERIOD - now) };

  const code = String(randomInt(10 ** CODE_LENGTH)).padStart(CODE_LENGTH, '0');
  state.codes[key] = {
    code,
    to: message.to,
    sentAt: now,
    wrongTries: 0,
    sendings: [...sendings, now],
    lockedUntil: 0,
  };
  send({ ...message, text: message.text(code), code });
  return { wait: lockTime(RESEND_WAIT) };
}

/** How long no further guess is taken, as a lock time. */
export const lockLeft = ({ lockedUntil }: Tries, now: number) =>
  lockedUntil > now ? lockTime(lockedUntil - now) : undefined;

/** Counts a wrong guess. Too many of them close the entry for a while. */
export function countWrongTry(tries: Tries, now: number, lock = LOCK) {
  tries.wrongTries += 1;
  if (tries.wrongTries % TRIES === 0) tries.lockedUntil = now + lock;
  return lockLeft(tries, now);
}

/** A right code can be used once. A lock ends with its time, or when a new code is sent. */
export function checkCode(
  { state, now }: Call,
  key: string,
  entered: unknown,
): { right: boolean; locked?: string } {
  const sent = state.codes[key];
  if (!sent || sent.sentAt + CODE_LIFE < now) return { right: false };
  const locked = lockLeft(sent, now);
  if (locked) return { right: false, locked };
  if (entered !== sent.code) return { right: false, locked: countWrongTry(sent, now) };
  delete state.codes[key];
  return { right: true };
}

export const codeText =
  ({ say }: Call) =>
  (code: string) =>
    say({ en: `${code} is your Pellio code.`, ar: `رمز التحقق الخاص بك في بيليو هو ${code}.` });
