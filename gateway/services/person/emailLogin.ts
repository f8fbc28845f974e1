import { randomUUID } from 'node:crypto';
import { accountByEmail, accountOfSignIn, endSessions, signInOf } from '../../accounts.ts';
import { checkCode, codeText, countWrongTry, lockLeft, sendCode } from '../../codes.ts';
import { countedInArabic } from '../../counted.ts';
import type { Call, Service } from '../../doors.ts';
import { hashPassword, isPassword, isStrong } from '../../passwords.ts';
import { refuseLogin } from '../../refusals.ts';
import { signIn } from '../../sessions.ts';
import type { Account } from '../../records.ts';

const LINK_WAIT = '2:00';
const LINK_LIFE = 60 * 60 * 1000;

const minutes = 'دقيقة واحدة | دقيقتين | دقائق | دقيقة | دقيقة';

const tooManyTries = (time: string) =>
  refuseLogin(
    {
      en: `Too many tries. Please wait ${time} minutes.`,
      ar: `تجاوزت عدد المحاولات المسموح به. يرجى الانتظار ${countedInArabic(parseInt(time) + 1, minutes)}.`,
    },
    'AUTH-USR-0010',
  );

/** Takes one guess at something that only the account holder knows. */
export function checkSecret({ state, now }: Call, name: string, isRight: () => boolean) {
  const tries = (state.tries[name] ??= { wrongTries: 0, lockedUntil: 0 });
  const locked = lockLeft(tries, now);
  if (locked) throw tooManyTries(locked);
  if (isRight()) {
    delete state.tries[name];
    return true;
  }
  const lockedNow = countWrongTry(tries, now);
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

/** E-mails a link that sets a password. Answers with the wait before the next one. */
export function sendPasswordLink({ state, now, site, say, send }: Call, account: Account) {
  const tokenId = randomUUID();
  state.passwordLinks[tokenId] = { accountId: account.id, sentAt: now };
  const page = `${site}/${say({ en: 'en', ar: 'ar' })}/reset-password`;
  const link = `${page}?tokenId=${tokenId}&email_id=${encodeURIComponent(account.email)}`;
  const text = say({ en: `Set your Pellio password: ${link}`, ar: `عيّن كلمة مرورك في بيليو: ${link}` });
  send({ to: account.email, channel: 'email', text, code: tokenId });
  return LINK_WAIT;
}

function sendEmailCode(call: Call) {
  const { email } = accountOfSignIn(call);
  const { locked, wait } = sendCode(call, { to: email, channel: 'email', text: codeText(call) });
  if (locked) throw tooManyTries(locked);
  return { body: { otpLockTime: wait } };
}

/** Signing in by e-mail address: with a password, a code, or a link that sets a new password. */
export const emailLogin: Service = ({ anyone }, at) => {
  const { BASE_URL } = at;

  anyone.post(BASE_URL + at.AUTH_VERIFY_EMAIL_PASSWORD, call => {
    const account = accountOfSignIn(call);
    if (
      checkSecret(call, `password ${account.id}`, () => isPassword(call.body.password, account.passwordHash))
    ) {
      return { body: { token: signIn(call, account) } };
    }
    throw refuseLogin({ en: 'This password is wrong.', ar: 'كلمة المرور غير صحيحة.' }, 'AUTH-USR-0005');
  });

  anyone.post(BASE_URL + at.AUTH_FORGOT_EMAIL_PASSWORD, call => ({
    body: { otpTimer: sendPasswordLink(call, accountOfSignIn(call)) },
  }));
  anyone.post(BASE_URL + at.AUTH_RESEND_PASSWORD_LINK, call => ({
    body: { otpTimer: sendPasswordLink(call, accountOfSignIn(call)) },
  }));

  anyone.post(BASE_URL + at.AUTH_SET_EMAIL_PASSWORD, call => {
    const { state, now, body } = call;
    const link = state.passwordLinks[String(body.tokenId)];
    const account = accountByEmail(state, String(body.email));
    if (!link || !account || link.accountId !== account.id || link.sentAt + LINK_LIFE < now) {
      throw refuseLogin(
        {
          en: 'This link has expired. Please ask for a new one.',
          ar: 'انتهت صلاحية الرابط. يرجى طلب رابط جديد.',
        },
        'AUTH-USR-0006',
      );
    }
    if (!isStrong(body.password) || body.password !== body.confirmPassword) throw weakPassword();
    delete state.passwordLinks[String(body.tokenId)];
    delete state.tries[`password ${account.id}`];
    account.passwordHash = hashPassword(body.password);
    endSessions(state, account.id);
    return { body: { token: signIn(call, account) } };
  });

  anyone.post(BASE_URL + at.AUTH_SEND_EMAIL_OTP, sendEmailCode);
  anyone.post(BASE_URL + at.AUTH_RESEND_EMAIL_OTP, sendEmailCode);
  anyone.post(BASE_URL + at.AUTH_VERIFY_EMAIL_OTP, call => {
    const account = accountOfSignIn(call);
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

  anyone.post(BASE_URL + at.AUTH_VERIFY_USER_ATTRIBUTE, call => {
    const account = accountOfSignIn(call);
    const { birthDate } = call.state.patients[account.patientId]!;
    const isRight = () => Boolean(signInOf(call).asksBirthDate) && call.body.value === birthDate;
    if (checkSecret(call, `birth date ${account.id}`, isRight)) {
      return { body: { token: signIn(call, account) } };
    }
    throw refuseLogin(
      { en: 'This is not the birth date of the account.', ar: 'تاريخ الميلاد لا يطابق الحساب.' },
      'AUTH-USR-0007',
    );
  });
};
