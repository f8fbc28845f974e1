import { randomUUID } from 'node:crypto';
import { screenTypes } from '../../../src/server/network/endpoints/loginService.ts';
import { getAccountByMobile, getLastDigit, maskEmail, toMobile } from '../../accounts.ts';
import { checkCode, getCodeText, sendCode } from '../../codes.ts';
import { refuseLogin } from '../../refusals.ts';
import type { Call, Service } from '../../routers.ts';
import { refresh, signIn, signOut } from '../../sessions.ts';
import { signToken } from '../../tokens.ts';
import { sendPasswordLink } from './emailLogin.ts';
import { loginProviders } from './providers.ts';

const SLOW_MS = 5000;

/** The last digits of some phone numbers make requests slow, or let them fail. */
async function simulateFault({ state, now, delay }: Call, mobile: string) {
  const digit = getLastDigit(state, mobile);
  if (digit === '9') await delay(SLOW_MS);
  if (digit === '8') {
    throw refuseLogin(
      {
        en: 'The service is not available. Please try again later.',
        ar: 'الخدمة غير متاحة. حاول مرة أخرى لاحقًا.',
      },
      'AUTH-SYS-0001',
      503,
    );
  }
  if (digit === '5' && !state.codes[mobile]) {
    // Acts as if too many codes had just been requested.
    state.codes[mobile] = {
      code: '',
      to: mobile,
      sentAt: 0,
      wrongTries: 0,
      lockedUntil: 0,
      sendings: Array(5).fill(now),
    };
  }
}

const sendSms = (call: Call, mobile: string) =>
  sendCode(call, { to: mobile, channel: 'sms', text: getCodeText(call) });

/** The answer to a correct code: a session, or the next step of the sign-in. */
function getNextStep(call: Call, mobile: string) {
  const { state, now, body } = call;
  const account = getAccountByMobile(state, mobile);
  const isEnough = account?.codeIsEnough && !account.passwordHash;
  if (account && (isEnough || body.mobileOnlyVerification)) {
    return { success: true, token: signIn(call, account) };
  }

  const authSessionId = randomUUID();
  state.signIns[authSessionId] = { mobile, accountId: account?.id, startedAt: now };
  const next = {
    success: true,
    showRegistration: !account,
    authSessionId,
    maskedEmail: account ? maskEmail(account.email) : '',
  };
  const loginOptions = { loginProviders: loginProviders(call, authSessionId, account) };
  if (!account) return { ...next, loginOptions };
  if (account.passwordHash) {
    return { ...next, loginOptions: { ...loginOptions, screenType: screenTypes.PASSWORD_ONLY } };
  }
  if (account.providers.length) {
    return { ...next, loginOptions: { ...loginOptions, screenType: screenTypes.SOCIAL_ONLY } };
  }
  const resendPasswordLinkLockTime = sendPasswordLink(call, account);
  return {
    ...next,
    loginOptions: {
      ...loginOptions,
      screenType: screenTypes.NO_PASSWORD_NO_SOCIAL,
      resendPasswordLinkLockTime,
    },
  };
}

/** Guest tokens, sessions, and the code with which every sign-in begins. */
export const phoneLogin: Service = ({ anyone, patients }, endpoints) => {
  const { BASE_URL } = endpoints;

  const guestToken = ({ now, tokenSeconds, realm, header }: Call) => {
    const claims = { typ: 'guest', iss: realm, sub: header('deviceid') } as const;
    return { body: { guestToken: signToken(claims, now, tokenSeconds.guest) } };
  };
  anyone.get(BASE_URL + endpoints.AUTH_GUEST_TOKEN, guestToken);
  anyone.post(BASE_URL + endpoints.AUTH_GUEST_TOKEN, guestToken);

  anyone.post(BASE_URL + endpoints.AUTH_REFRESH_TOKEN, call => ({ body: refresh(call) }));

  patients.post(BASE_URL + endpoints.AUTH_USER_LOG_OUT, call => ({ body: signOut(call) }));

  anyone.post(BASE_URL + endpoints.AUTH_SEND_OTP, async call => {
    const mobile = toMobile(call.body);
    await simulateFault(call, mobile);
    const { locked, wait } = sendSms(call, mobile);
    return { body: { success: !locked, otpLockTime: locked ?? wait } };
  });

  anyone.post(BASE_URL + endpoints.AUTH_RESEND_OTP, async call => {
    const mobile = toMobile(call.body);
    await simulateFault(call, mobile);
    const { locked, wait } = sendSms(call, mobile);
    return {
      body: locked ? { success: false, resendOtpLockTime: locked } : { success: true, otpLockTime: wait },
    };
  });

  anyone.post(BASE_URL + endpoints.AUTH_VERIFY_OTP, async call => {
    const mobile = toMobile(call.body);
    await simulateFault(call, mobile);
    const result = checkCode(call, mobile, call.body.otpCode);
    if (result.right) return { body: getNextStep(call, mobile) };
    if (result.locked) {
      const message = call.translate({
        en: 'Too many wrong codes. Please ask for a new one.',
        ar: 'عدد كبير من الرموز الخاطئة. يرجى طلب رمز جديد.',
      });
      return { body: { success: false, otpLockTime: result.locked, message } };
    }
    throw refuseLogin(
      {
        en: 'This code is wrong or too old. Please check it, or ask for a new one.',
        ar: 'الرمز غير صحيح أو انتهت صلاحيته. يرجى التحقق منه أو طلب رمز جديد.',
      },
      'AUTH-OTP-0001',
    );
  });
};
