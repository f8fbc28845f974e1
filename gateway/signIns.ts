import { mobileOf } from './accounts.ts';
import type { Call } from './doors.ts';
import type { Account } from './records.ts';
import { refuseLogin } from './refusals.ts';

const SIGN_IN_LIFE = 15 * 60 * 1000;

/** The sign-in that a later step belongs to, begun with the code sent to the phone. */
export function signInOf({ state, now, body }: Call) {
  const signIn = state.signIns[String(body.authSessionId)];
  if (!signIn || signIn.startedAt + SIGN_IN_LIFE < now || signIn.mobile !== mobileOf(body)) {
    throw refuseLogin(
      { en: 'This took too long. Please start again.', ar: 'انتهت المهلة. يرجى البدء من جديد.' },
      'AUTH-USR-0003',
    );
  }
  return signIn;
}

/** Likewise, for the steps that only an account holder can take. */
export function accountOfSignIn(call: Call) {
  const account = call.state.accounts[signInOf(call).accountId ?? ''];
  if (!account) {
    throw refuseLogin(
      { en: 'There is no account for this number.', ar: 'لا يوجد حساب بهذا الرقم.' },
      'AUTH-USR-0004',
    );
  }
  return account;
}

/** Whether the code of this sign-in went to the phone of the account. An e-mail address leads to others, too. */
export const hasItsPhone = (call: Call, { mobile }: Account) => signInOf(call).mobile === mobile;
