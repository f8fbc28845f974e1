/*
 * Builds the paths for signing in, registering and verifying a user from the realm of the chosen
 * market. The results contain no host, so the caller has to put a base URL before them.
 * buildEndpoints runs this again whenever the market changes, which is how a new realm gets into
 * the paths.
 */
import type { BaseUrls } from './baseUrls.ts';

export const login = ({ AUTH_REALM }: BaseUrls) => {
  const realm = `auth/realms/${AUTH_REALM}`;
  // These keys are merged into one object with the other groups, where a later group replaces an
  // equal name, so a new key has to be unique across all groups.
  return {
    AUTH_SEND_OTP: `${realm}/v1/sendOtp`,
    AUTH_VERIFY_OTP: `${realm}/v2/verifyOtp`,
    AUTH_RESEND_OTP: `${realm}/v1/resendOtp`,
    AUTH_USER_REGISTER: `${realm}/v1/registration`,
    AUTH_USER_LOG_OUT: `${realm}/v1/logout`,
    AUTH_REFRESH_TOKEN: `${realm}/v1/refreshToken`,
    AUTH_VERIFY_EMAIL: `${realm}/v1/verifyEmail`,
    AUTH_VERIFY_EMAIL_PASSWORD: `${realm}/v1/verifyEmailPassword`,
    AUTH_RESEND_EMAIL_PASSWORD: `${realm}/v1/resendTemporaryEmailPassword`,
    AUTH_SET_EMAIL_PASSWORD: `${realm}/v1/setEmailPassword`,
    AUTH_CREATE_EMAIL_PASSWORD: `${realm}/v1/setEmailPassword/internal`,
    AUTH_FORGOT_EMAIL_PASSWORD: `${realm}/v1/forgotEmailPassword`,
    AUTH_UPDATE_EMAIL: `${realm}/v1/updateEmail`,
    AUTH_UPDATE_EMAIL_PASSWORD: `${realm}/v1/updateEmailPassword`,
    AUTH_VERIFY_UAE_PASS: `${realm}/v1/verifyUaePass`,
    AUTH_VERIFY_BIOMETRIC: `${realm}/v1/verifyBiometric`,
    AUTH_ENABLE_BIOMETRIC: `${realm}/v1/enable-biometric`,
    AUTH_DISABLE_BIOMETRIC: `${realm}/v1/disable-biometric`,
    AUTH_NOT_YOU_REGISTRATION: `${realm}/v1/notYouRegistration`,
    AUTH_GUEST_TOKEN: `${realm}/v1/guestToken`,
    AUTH_VERIFY_USER_ATTRIBUTE: `${realm}/v1/user/verify-attribute`,
    AUTH_SEND_EMAIL_OTP: `${realm}/v1/sendEmailOtp`,
    AUTH_VERIFY_EMAIL_OTP: `${realm}/v1/verifyEmailOtp`,
    AUTH_RESEND_EMAIL_OTP: `${realm}/v1/resendEmailOtp`,
    AUTH_RESEND_PASSWORD_LINK: `${realm}/v1/resendPasswordCreationLink`,
    // The realm is fixed when the function is built and the provider when it is called: 'google'
    // in the realm 'pellio-ae' gives auth/oauth/callback/pellio-ae/v1/google.
    AUTH_CALLBACK: (provider: string) => `auth/oauth/callback/${AUTH_REALM}/v1/${provider}`,
    BASE_UAE_PASS_URL: 'login-integration-service/uaepass/',
    VERIFY_EMAIL: (code: string) => `user-common-service/User/verifyOTP?code=${code}`,
    CHECK_EMAIL: 'user-common-service/User/checkEmail',
    SEND_OTP: 'user-common-service/User/sendOTP',
    VERIFY_OTP: 'user-common-service/User/verifyOTP',
  };
};
