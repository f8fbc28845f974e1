/*
 * Signs users in by e-mail address and replaces forgotten passwords. The routes find the account
 * with `getAccountOfSignIn`, except the one that sets a password, which finds it through the
 * `tokenId` of an e-mailed link. Wrong guesses of passwords and birth dates are counted in
 * `state.tries`, under a name that contains the account's id, while codes are left to `sendCode`
 * and `checkCode`. The settings of signed-in users call `checkSecret`, `savePassword` and
 * `weakPassword` too, so a change here also affects them.
 */
import { randomUUID } from 'node:crypto';
import { endSessions, isEmailConfirmed } from '../../accounts.ts';
import { checkCode, getCodeText, countWrongTry, getRemainingLock, sendCode } from '../../codes.ts';
import { countInArabic } from '../../formatAmount.ts';
import { hashPassword, isPasswordCorrect, isStrongPassword } from '../../passwords.ts';
import type { Account } from '../../records.ts';
import { refuseLogin } from '../../refusals.ts';
import { getBody, type Call, type Service } from '../../routers.ts';
import { signIn } from '../../sessions.ts';
import { getAccountOfSignIn, hasAccountsPhone, getSignIn } from '../../signIns.ts';

const LINK_RESEND_WAIT = '2:00';
const HOUR = 60 * 60 * 1000;
const LINK_LIFETIME = HOUR;

/**
 * The Arabic word for minute changes with the number, so `countInArabic` gets its forms in one
 * text, separated by bars.
 */
const minutesInArabic = 'دقيقة واحدة | دقيقتين | دقائق | دقيقة | دقيقة';

/**
 * `parseInt` stops at the colon, so a time of "4:30" gives 4, and the added 1 rounds it up to 5
 * minutes for the Arabic text. The English text shows the time unchanged.
 */
const tooManyTries = (time: string) =>
  refuseLogin(
    {
      en: `Too many tries. Please wait ${time} minutes.`,
      ar: `تجاوزت عدد المحاولات المسموح به. يرجى الانتظار ${countInArabic(parseInt(time) + 1, minutesInArabic)}.`,
    },
    'AUTH-USR-0010',
  );

/**
 * Counts one attempt to guess a secret of the account holder. After several wrong attempts, the secret is locked for
 * a while.
 */
export function checkSecret({ state, now }: Call, name: string, isCorrect: () => boolean, lockMs?: number) {
  // The first try creates the entry, and later calls with the same name go on counting in it. Two
  // callers that should share one lock must therefore pass the same name.
  const tries = (state.tries[name] ??= { wrongTries: 0, lockedUntil: 0 });
  const locked = getRemainingLock(tries, now);
  // A running lock is looked at before the secret, so even the right answer is refused until the
  // lock ends.
  if (locked) throw tooManyTries(locked);
  if (isCorrect()) {
    // Success deletes the entry, so old mistakes don't count towards a later lock.
    delete state.tries[name];
    return true;
  }
  const lockedNow = countWrongTry(tries, now, lockMs);
  // The wrong try that sets off the lock throws as well. Callers get false only for a wrong try
  // without a lock, and can answer it with their own refusal.
  if (lockedNow) throw tooManyTries(lockedNow);
  return false;
}

export const weakPassword = () =>
  refuseLogin(
    {
      en: 'A password needs 8 characters, with capital and small letters, a digit and a sign.',
      ar: 'يجب أن تتكون كلمة المرور من 8 خانات، وتضم أحرفًا كبيرة وصغيرة ورقمًا ورمزًا.',
    },
    'AUTH-USR-0011',
  );

/** Saves a new password, ends all other sessions, and informs the account holder by e-mail. */
export function savePassword(
  { state, translate, sendMessage }: Call,
  account: Account,
  password: string,
  keptSession?: string,
) {
  // Deleting the entry also ends a running lock. Otherwise someone who was locked out and then
  // used a link would have to wait before the new password works.
  delete state.tries[`password ${account.id}`];
  account.passwordHash = hashPassword(password);
  // `keptSession` is the session of a signed-in user who changes the password. The route for
  // e-mailed links has none to keep and leaves it out.
  endSessions(state, account.id, keptSession);
  const text = translate({
    en: 'Your Pellio account has a new password. If it isn’t yours, please call us.',
    ar: 'أصبحت لحسابك في بيليو كلمة مرور جديدة. إذا لم تكن أنت من عيّنها، يرجى الاتصال بنا.',
  });
  sendMessage({ to: account.email, channel: 'email', text, code: '' });
}

/** E-mails a link that sets a password. Returns the time until another link can be requested. */
export function sendPasswordLink({ state, now, appUrl, translate, sendMessage }: Call, account: Account) {
  const tokenId = randomUUID();
  // The link carries only the random id and the address. The account and the time of sending stay
  // here, where the route that sets the password looks them up.
  state.passwordLinks[tokenId] = { accountId: account.id, sentAt: now };
  // `translate` serves here to pick the language part of the path, so the page opens in the
  // language of the request.
  const page = `${appUrl}/${translate({ en: 'en', ar: 'ar' })}/reset-password`;
  const link = `${page}?tokenId=${tokenId}&email_id=${encodeURIComponent(account.email)}`;
  const text = translate({ en: `Set your Pellio password: ${link}`, ar: `عيّن كلمة مرورك في بيليو: ${link}` });
  sendMessage({ to: account.email, channel: 'email', text, code: tokenId });
  return LINK_RESEND_WAIT;
}

function sendEmailCode(call: Call) {
  const { email } = getAccountOfSignIn(call);
  // No separate key is passed for this code. The route that verifies it looks it up under the
  // account's e-mail address.
  const { locked, wait } = sendCode(call, { to: email, channel: 'email', text: getCodeText(call) });
  if (locked) throw tooManyTries(locked);
  return { body: { otpLockTime: wait } };
}

/** Sign-in by e-mail address: with a password, a code, or a link that sets a new password. */
export const emailLogin: Service = ({ anyone }, endpoints) => {
  const { BASE_URL } = endpoints;

  anyone.post(BASE_URL + endpoints.AUTH_VERIFY_EMAIL_PASSWORD, call => {
    const account = getAccountOfSignIn(call);
    if (
      checkSecret(call, `password ${account.id}`, () =>
        isPasswordCorrect(call.body.password, account.passwordHash),
      )
    ) {
      return { body: { token: signIn(call, account) } };
    }
    throw refuseLogin({ en: 'This password is wrong.', ar: 'كلمة المرور غير صحيحة.' }, 'AUTH-USR-0005');
  });

  anyone.post(BASE_URL + endpoints.AUTH_FORGOT_EMAIL_PASSWORD, call => ({
    body: { otpTimer: sendPasswordLink(call, getAccountOfSignIn(call)) },
  }));
  anyone.post(BASE_URL + endpoints.AUTH_RESEND_PASSWORD_LINK, call => ({
    body: { otpTimer: sendPasswordLink(call, getAccountOfSignIn(call)) },
  }));

  anyone.post(BASE_URL + endpoints.AUTH_SET_EMAIL_PASSWORD, call => {
    const { state, now } = call;
    const { tokenId = '', email, password, confirmPassword } = getBody<Partial<Record<string, string>>>(call);
    const link = state.passwordLinks[tokenId];
    const account = link && state.accounts[link.accountId];
    // An unknown or used link, another address and an old link all get the same refusal. The
    // comparison of times is strict: a link sent at 10:00 still works at exactly 11:00, but not a
    // millisecond later. Only the sent address is put into small letters, so this relies on
    // `account.email` being stored that way.
    if (!account || account.email !== email?.toLowerCase() || link.sentAt + LINK_LIFETIME < now) {
      throw refuseLogin(
        {
          en: 'This link has expired. Please ask for a new one.',
          ar: 'انتهت صلاحية الرابط. يرجى طلب رابط جديد.',
        },
        'AUTH-USR-0006',
      );
    }
    if (!isStrongPassword(password) || password !== confirmPassword) throw weakPassword();
    // The link is used up only after the password has passed the checks above, so a user whose
    // password was refused can correct it with the same link. Once deleted, the link can't set a
    // second password.
    delete state.passwordLinks[tokenId];
    savePassword(call, account, password);
    // An unconfirmed address may be a stranger's. Without a token, the user has to sign in again with the phone.
    return { body: isEmailConfirmed(state, account) ? { token: signIn(call, account) } : {} };
  });

  anyone.post(BASE_URL + endpoints.AUTH_SEND_EMAIL_OTP, sendEmailCode);
  anyone.post(BASE_URL + endpoints.AUTH_RESEND_EMAIL_OTP, sendEmailCode);
  anyone.post(BASE_URL + endpoints.AUTH_VERIFY_EMAIL_OTP, call => {
    const account = getAccountOfSignIn(call);
    const { right, locked } = checkCode(call, account.email, call.body.otpCode);
    if (right) return { body: { token: signIn(call, account) } };
    if (locked) throw tooManyTries(locked);
    throw refuseLogin(
      {
        en: 'This code is wrong or too old. Please check it, or ask for a new one.',
        ar: 'الرمز غير صحيح أو انتهت صلاحيته. يرجى التحقق منه أو طلب رمز جديد.',
      },
      'AUTH-OTP-0001',
    );
  });

  anyone.post(BASE_URL + endpoints.AUTH_VERIFY_USER_ATTRIBUTE, call => {
    const account = getAccountOfSignIn(call);
    const { birthDate } = call.state.patients[account.patientId]!;
    const isCorrect = () => call.body.value === birthDate;
    // Other people may know the birth date. It is accepted only together with the account's phone, and after few
    // wrong guesses it is locked.
    const isAsked = getSignIn(call).asksBirthDate && hasAccountsPhone(call, account);
    // `isAsked` comes first, so a guess that isn't allowed here is neither compared nor counted,
    // and can't lock the birth date for the account holder. `HOUR` sets the length of this lock,
    // which the check of passwords leaves to the default.
    if (isAsked && checkSecret(call, `birth date ${account.id}`, isCorrect, HOUR)) {
      return { body: { token: signIn(call, account) } };
    }
    throw refuseLogin(
      { en: 'This is not the birth date of the account.', ar: 'تاريخ الميلاد لا يطابق الحساب.' },
      'AUTH-USR-0007',
    );
  });
};
