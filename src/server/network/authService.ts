import { store } from '@/base/store/handle';
import { device } from '@/platform/device';
import { EndpointConst, type Endpoints } from './endpoints/endpoints';
import type { screenTypes } from './endpoints/loginService';
import { AUTH_GUEST_TOKEN_API, fetchGuestToken, type GuestAnswer } from './guestToken';
import { refreshTokens } from './refresh';
import type { RequestCommand, RequestRow } from './requestRow';
import { defineRequests } from './defineRequests';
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

/** What the steps of a sign-in answer. Times are texts of minutes and seconds, as in "2:30". */
export interface LoginAnswer {
  status: number;
  body: {
    success?: boolean;
    message?: string;
    /** Stands in a successful answer: the e-mail address has an account already. */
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
    /** What a provider knows of the person. */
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

type Path = { [Name in keyof Endpoints]: Endpoints[Name] extends string ? Name : never }[keyof Endpoints];
type Options = Pick<RequestRow, 'token' | 'showsLoader'>;

/** Some steps are answered without a word: that they have worked is all there is to say. */
async function tell(path: string, token: TokenRecord | undefined, params: unknown): Promise<LoginAnswer> {
  const answer = await post<Partial<LoginAnswer>>(EndpointConst.BASE_URL + path, token, params);
  return { ...answer, body: answer.body ?? {} };
}

/**
 * One operation of the login service: its command, signals and path bear one name, its fields go into the body. One that
 * can end a sign-in has no slot: its answer holds the tokens, which stand in one place only (`getAccessToken`).
 */
const operation = <Params>(name: Path, slot: string | undefined, options: Options = {}) => ({
  command: name,
  slot,
  ...options,
  send: (params: Params, token?: TokenRecord) => tell(EndpointConst[name], token, params),
});

/** The steps before anybody is known. No token is checked or refreshed for them. */
const step = <Params>(name: Path, slot: string | undefined, options?: Options) =>
  operation<Params>(name, slot, { token: 'none', ...options });

/** These screens go on with the answer, and none of their buttons shows that it waits. */
const waitedFor: Options = { showsLoader: true };
const silent: Options = { showsLoader: false };

export const authService = defineRequests('velmocore', {
  authSendOtp: step<Mobile>('AUTH_SEND_OTP', 'authSendOtp', silent),
  authVerifyOtp: step<Mobile & { otpCode: string; mobileOnlyVerification?: boolean }>(
    'AUTH_VERIFY_OTP',
    undefined,
  ),
  authResendOtp: step<Mobile>('AUTH_RESEND_OTP', 'authResendOtp'),
  authUserRegister: step<NextStep & Record<string, unknown>>('AUTH_USER_REGISTER', undefined),
  authUserLogOut: operation<{ refreshToken: string }>('AUTH_USER_LOG_OUT', 'authUserLogOut', silent),
  // The session goes on with the new tokens, since the old ones are used up.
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
  authVerifyEmail: step<object>('AUTH_VERIFY_EMAIL', 'authVerifyEmail'),
  authVerifyEmailPassword: step<NextStep & { password: string }>('AUTH_VERIFY_EMAIL_PASSWORD', undefined),
  authResendEmailPassword: step<object>('AUTH_RESEND_EMAIL_PASSWORD', 'authResendEmailPassword'),
  authSetEmailPassword: step<{ tokenId: string; email: string; password: string; confirmPassword: string }>(
    'AUTH_SET_EMAIL_PASSWORD',
    undefined,
  ),
  authForgotEmailPassword: step<NextStep>('AUTH_FORGOT_EMAIL_PASSWORD', 'authForgotEmailPassword', waitedFor),
  authUpdateEmail: step<object>('AUTH_UPDATE_EMAIL', 'authUpdateEmail'),
  authVerifyUaePass: step<object>('AUTH_VERIFY_UAE_PASS', undefined),
  authVerifyBiometric: step<{ deviceId: string; signature: string }>(
    'AUTH_VERIFY_BIOMETRIC',
    undefined,
    waitedFor,
  ),
  authEnableBiometric: operation<{ userId: string; deviceId: string; publicKey: string }>(
    'AUTH_ENABLE_BIOMETRIC',
    'authEnableBiometric',
  ),
  // This one operation writes the device's id with two capitals.
  authDisableBiometric: operation<{ deviceID: string }>('AUTH_DISABLE_BIOMETRIC', 'authDisableBiometric'),
  authNotYouRegistration: step<object>('AUTH_NOT_YOU_REGISTRATION', undefined),
  authGuestToken: {
    command: 'AUTH_GUEST_TOKEN',
    slot: 'guestAccessToken',
    vital: true,
    take: 'every',
    // Several places may ask at once. They share one request, so that none of them waits for ever.
    async runWorker({
      params,
      onSuccess,
      onFailure,
    }: RequestCommand<{ params?: { deviceId: string } }, GuestAnswer>) {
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
  authUpdateEmailPassword: operation<{
    email: string;
    currentPassword: string;
    newPassword: string;
    confirmPassword: string;
  }>('AUTH_UPDATE_EMAIL_PASSWORD', 'authUpdateEmailPassword'),
  authCreateEmailPassword: operation<{ email: string; password: string; confirmPassword: string }>(
    'AUTH_CREATE_EMAIL_PASSWORD',
    'authCreateEmailPassword',
  ),
  oauthCallback: {
    command: 'OAUTH_CALLBACK',
    showsLoader: true,
    send: (params: NextStep & { provider: string; code: string; newUser?: boolean }, token) =>
      tell(EndpointConst.AUTH_CALLBACK(params.provider), token, params),
  },
  authVerifyUserAttribute: operation<NextStep & { attributeName: string; value: string }>(
    'AUTH_VERIFY_USER_ATTRIBUTE',
    undefined,
  ),
  sendEmailOTP: operation<NextStep>('AUTH_SEND_EMAIL_OTP', 'authSendEmailOTP', waitedFor),
  reSendEmailOTP: operation<NextStep>('AUTH_RESEND_EMAIL_OTP', 'authResendEmailOTP'),
  verifyEmailOTP: operation<NextStep & { otpCode: string }>('AUTH_VERIFY_EMAIL_OTP', undefined),
  reSendPasswordLink: operation<NextStep>('AUTH_RESEND_PASSWORD_LINK', 'authResendPasswordLink'),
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
