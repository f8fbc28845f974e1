import { toMobile } from './accounts.ts';
import type { Account } from './records.ts';
import { refuseLogin } from './refusals.ts';
import type { Call } from './routers.ts';

const SIGN_IN_VALID_MS = 15 * 60 * 1000;

/** The sign-in to which this request belongs. It has started with a code that was sent to the phone. */
export function getSignIn({ state, now, body }: Call) {
  const signIn = state.signIns[String(body.authSessionId)];
  if (!signIn || signIn.startedAt + SIGN_IN_VALID_MS < now || signIn.mobile !== toMobile(body)) {
    throw refuseLogin(
      { en: 'This took too long. Please start again.', ar: 'انتهت المهلة. يرجى البدء من جديد.' },
      'AUTH-USR-0003',
    );
  }
  return signIn;
}

/** The account that signs in, for steps that need an existing account. */
export function getAccountOfSignIn(call: Call) {
  const account = call.state.accounts[getSignIn(call).accountId ?? ''];
  if (!account) {
    throw refuseLogin(
      { en: 'There is no account for this number.', ar: 'لا يوجد حساب بهذا الرقم.' },
      'AUTH-USR-0004',
    );
  }
  return account;
}

/** Whether the code of this sign-in was sent to the account's phone. An e-mail address can also lead to other accounts. */
export const hasAccountsPhone = (call: Call, { mobile }: Account) => getSignIn(call).mobile === mobile;
