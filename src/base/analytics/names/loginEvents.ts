/*
 * Holds the texts for login, registration, one-time codes, passwords and logout. They are plain
 * constants, which the code that reports a step picks by key.
 */
import { fixedNames } from '@/platform/analytics/fixedNames';

/**
 * Events and screens can differ only in their separators: `CREATE_PASSWORD_EVT` is the event
 * 'create_password', and `CREATE_PASSWORD` is 'create password'. Mixing up such a pair still
 * compiles, as both are texts.
 */
export const GA_KEYCLOAK_LOGIN = fixedNames({
  LOGIN_SUCCESS: 'login_success',
  BASIC_REGISTER_SUCCESS: 'basic_registration_success',
  MOBILE_NUMBER_ADD: 'mobile_number_add',
  MOBILE_ERROR: 'mobile_error',
  OTP_SENT: 'otp_sent',
  RESEND_OTP: 'resend_otp',
  VERIFY_OTP_SUCCESS: 'verify_otp_success',
  VERIFY_OTP_ERROR: 'verify_otp_error',
  LOGIN_WITH_EMAIL_EVT: 'login_with_email',
  SOCIAL_MEDIA_CLICK: 'social_media_click',
  BASIC_REGISTRATION_INITIATION: 'basic_registration_initiation',
  BASIC_REGISTRATION_FAIL: 'basic_registration_fail',
  CREATE_ACCOUNT_CLICK: 'create_account_click',
  FORGOT_PASSWORD: 'forgot_password',
  VERIFY_DOB: 'verify_dob',
  DOB_VERIFICATION: 'dob_verification',
  DOB_VERIFICATION_ERROR: 'dob_verification_error',
  CREATE_PASSWORD_EVT: 'create_password',
  PASSWORD_ERROR: 'password_error',
  PASSWORD_UPDATE: 'password_update',
  MOBILE_NUMBER_SCREEN: 'mobile number screen',
  OTP_SCREEN: 'otp screen',
  SOCIAL_LOGIN_SCREEN: 'social login screen',
  LOGIN_WITH_EMAIL: 'login with email',
  BASIC_REGISTRATION: 'basic registration',
  CREATE_PASSWORD: 'create password',
  VALIDATION: 'validation',
});

/**
 * 'logout' stands apart from 'app_data_reset', so reports can tell the two apart.
 */
export const GA_LOGIN = fixedNames({ LOGOUT: 'logout', APP_DATA_RESET: 'app_data_reset' });
export const GA_PASSWORD_TYPE = fixedNames({ UPDATING: 'updating' });
