import { store } from '@/base/store/store';
import { device } from '@/platform/device';
import { defineRequests } from './defineRequests';
import { EndpointConst, type Endpoints } from './endpoints/endpoints';
import type { screenTypes } from './endpoints/loginService';
import { AUTH_GUEST_TOKEN_API, fetchGuestToken, type GuestTokenAnswer } from './guestToken';
import { refreshTokens } from './refresh';
import type { RequestCommand, RequestRow } from './requestRow';
import { get, post, type ApiError, type TokenRecord } from './send';
import type { TokenData } from './tokenSelectors';

export interface LoginProvider {
  providerName: string;
  show?: boolean;
  social?: boolean;
  authUrl?: string;
  redirectUrl?: string;
  clientId?: string;
  scope?: string;
  acrValue?: string;
}

/** The answer to a step of the sign-in. Times are texts of minutes and seconds, as in "2:30". */
export interface LoginAnswer {
  status: number;
  body: {
    success?: boolean;
    message?: string;
    /** An error code inside a successful answer: the e-mail address has an account already. */
    errorCode?: string;
    errorMessage?: string;
    otpLockTime?: string;
    resendOtpLockTime?: string;
    otpTimer?: string;
    authSessionId?: string;
    maskedEmail?: string;
    showRegistration?: boolean;
    showVerifyDOB?: boolean;
    loginOptions?: {
      screenType?: keyof typeof screenTypes;
      loginProviders?: LoginProvider[];
      resendPasswordLinkLockTime?: string;
    };
    token?: TokenData;
    /** The user's data from a login provider. */
    firstName?: string;
    lastName?: string;
    email?: string;
    nationality?: string;
    gender?: string;
    provider?: string;
    userType?: string;
    birthYear?: string | number;
    [field: string]: unknown;
  };
}

interface Mobile {
  mobileNumber: string;
  countryCode: string;
}

/** A step that follows the code sent to the phone. */
interface NextStep extends Mobile {
  authSessionId: string;
}

type PathName = { [Name in keyof Endpoints]: Endpoints[Name] extends string ? Name : never }[keyof Endpoints];
type Options = Pick<RequestRow, 'token' | 'showsLoader'>;

/** Sends a step of the sign-in. Some successful answers are empty, so a missing body becomes an empty one. */
async function sendStep(path: string, token: TokenRecord | undefined, params: unknown): Promise<LoginAnswer> {
  const answer = await post<Partial<LoginAnswer>>(EndpointConst.BASE_URL + path, token, params);
  return { ...answer, body: answer.body ?? {} };
}

/**
 * One operation of the login service. Its command, signals and path have the same name, and its parameters are the body
 * of the request. Operations that can complete a sign-in have no slot, because their answers contain the tokens, which
 * are only stored in `getAccessToken`.
 */
const defineOperation = <Params>(name: PathName, slot: string | undefined, options: Options = {}) => ({
  command: name,
  slot,
  ...options,
  send: (params: Params, token?: TokenRecord) => sendStep(EndpointConst[name], token, params),
});

/** A step before the user is signed in, for which no token is checked or refreshed. */
const defineGuestStep = <Params>(name: PathName, slot: string | undefined, options?: Options) =>
  defineOperation<Params>(name, slot, { token: 'none', ...options });

/** The next screen needs the answer, and the buttons of these screens have no loading state. */
const withLoader: Options = { showsLoader: true };
const withoutLoader: Options = { showsLoader: false };

export const authService = defineRequests('velmocore', {
  authSendOtp: defineGuestStep<Mobile>('AUTH_SEND_OTP', 'authSendOtp', withoutLoader),
  authVerifyOtp: defineGuestStep<Mobile & { otpCode: string; mobileOnlyVerification?: boolean }>(
    'AUTH_VERIFY_OTP',
    undefined,
  ),
  authResendOtp: defineGuestStep<Mobile>('AUTH_RESEND_OTP', 'authResendOtp'),
  authUserRegister: defineGuestStep<NextStep & Record<string, unknown>>('AUTH_USER_REGISTER', undefined),
  authUserLogOut: defineOperation<{ refreshToken: string }>(
    'AUTH_USER_LOG_OUT',
    'authUserLogOut',
    withoutLoader,
  ),
  // The tokens can be used only once, so the session continues with the new ones.
  authRefreshToken: {
    command: 'AUTH_REFRESH_TOKEN',
    async send({ refreshToken }: { refreshToken: string }, { token }) {
      const { tokens, error } = await refreshTokens({
        isRefreshTokenGrant: true,
        refreshToken,
        expiredAccessToken: token,
      });
      if (!tokens) throw error;
      return { body: tokens };
    },
  },
  authVerifyEmail: defineGuestStep<object>('AUTH_VERIFY_EMAIL', 'authVerifyEmail'),
  authVerifyEmailPassword: defineGuestStep<NextStep & { password: string }>(
    'AUTH_VERIFY_EMAIL_PASSWORD',
    undefined,
  ),
  authResendEmailPassword: defineGuestStep<object>('AUTH_RESEND_EMAIL_PASSWORD', 'authResendEmailPassword'),
  authSetEmailPassword: defineGuestStep<{
    tokenId: string;
    email: string;
    password: string;
    confirmPassword: string;
  }>('AUTH_SET_EMAIL_PASSWORD', undefined),
  authForgotEmailPassword: defineGuestStep<NextStep>(
    'AUTH_FORGOT_EMAIL_PASSWORD',
    'authForgotEmailPassword',
    withLoader,
  ),
  authUpdateEmail: defineGuestStep<object>('AUTH_UPDATE_EMAIL', 'authUpdateEmail'),
  authVerifyUaePass: defineGuestStep<object>('AUTH_VERIFY_UAE_PASS', undefined),
  authVerifyBiometric: defineGuestStep<{ deviceId: string; signature: string }>(
    'AUTH_VERIFY_BIOMETRIC',
    undefined,
    withLoader,
  ),
  authEnableBiometric: defineOperation<{ userId: string; deviceId: string; publicKey: string }>(
    'AUTH_ENABLE_BIOMETRIC',
    'authEnableBiometric',
  ),
  // Only this operation spells the id of the device with "ID".
  authDisableBiometric: defineOperation<{ deviceID: string }>(
    'AUTH_DISABLE_BIOMETRIC',
    'authDisableBiometric',
  ),
  authNotYouRegistration: defineGuestStep<object>('AUTH_NOT_YOU_REGISTRATION', undefined),
  authGuestToken: {
    command: 'AUTH_GUEST_TOKEN',
    slot: 'guestAccessToken',
    vital: true,
    take: 'every',
    // Several callers may need a guest token at the same time. They share one request, and each of them gets an answer.
    async runWorker({
      params,
      onSuccess,
      onFailure,
    }: RequestCommand<{ params?: { deviceId: string } }, GuestTokenAnswer>) {
      try {
        onSuccess?.(await fetchGuestToken(params?.deviceId ?? (await device.id())));
      } catch (error) {
        onFailure?.(error as ApiError);
      }
    },
  },
  clearGuestToken: {
    command: 'CLEAR_GUEST_TOKEN',
    runWorker: () => void store.dispatch(AUTH_GUEST_TOKEN_API.success()),
  },
  authUpdateEmailPassword: defineOperation<{
    email: string;
    currentPassword: string;
    newPassword: string;
    confirmPassword: string;
  }>('AUTH_UPDATE_EMAIL_PASSWORD', 'authUpdateEmailPassword'),
  authCreateEmailPassword: defineOperation<{ email: string; password: string; confirmPassword: string }>(
    'AUTH_CREATE_EMAIL_PASSWORD',
    'authCreateEmailPassword',
  ),
  oauthCallback: {
    command: 'OAUTH_CALLBACK',
    showsLoader: true,
    send: (params: NextStep & { provider: string; code: string; newUser?: boolean }, token) =>
      sendStep(EndpointConst.AUTH_CALLBACK(params.provider), token, params),
  },
  authVerifyUserAttribute: defineOperation<NextStep & { attributeName: string; value: string }>(
    'AUTH_VERIFY_USER_ATTRIBUTE',
    undefined,
  ),
  sendEmailOTP: defineOperation<NextStep>('AUTH_SEND_EMAIL_OTP', 'authSendEmailOTP', withLoader),
  reSendEmailOTP: defineOperation<NextStep>('AUTH_RESEND_EMAIL_OTP', 'authResendEmailOTP'),
  verifyEmailOTP: defineOperation<NextStep & { otpCode: string }>('AUTH_VERIFY_EMAIL_OTP', undefined),
  reSendPasswordLink: defineOperation<NextStep>('AUTH_RESEND_PASSWORD_LINK', 'authResendPasswordLink'),
  verifyEmailWithLink: {
    command: 'AUTH_VERIFY_EMAIL_WITH_LINK',
    slot: 'authVerifyEmailWithLink',
    send: (
      params: { token: string },
      token,
    ): Promise<{ status: number; verified?: boolean; emailAlreadyVerified?: boolean }> =>
      get(EndpointConst.BASE_URL + EndpointConst.VERIFY_EMAIL(encodeURIComponent(params.token)), token),
  },
});

export const {
  authSendOtp,
  authVerifyOtp,
  authResendOtp,
  authUserRegister,
  authUserLogOut,
  authVerifyEmailPassword,
  authSetEmailPassword,
  authForgotEmailPassword,
  authVerifyBiometric,
  authEnableBiometric,
  authDisableBiometric,
  authGuestToken,
  clearGuestToken,
  authUpdateEmailPassword,
  authCreateEmailPassword,
  oauthCallback,
  authVerifyUserAttribute,
  sendEmailOTP,
  reSendEmailOTP,
  verifyEmailOTP,
  reSendPasswordLink,
  verifyEmailWithLink,
} = authService.commands;
