import type { Reported } from '@/base/navigation/routes';
import type { LoginProvider } from '@/server/network/authService';
import type { CountryPickerEntry } from '@/components/sheets/CountryPickerBottomSheet';
import { GA_TABBAR_EVENT } from '@/base/analytics/names/businessLines';
import { GA_KEYCLOAK_LOGIN } from '@/base/analytics/names/loginEvents';
import { GA_SCREEN_NAME } from '@/base/analytics/names/screenNames';

/** What the steps of a sign-in hand on. Times are texts of minutes and seconds, as in "2:30". */
export interface LoginJourneyParams extends Reported {
  selectedCountryData?: CountryPickerEntry;
  /** "+" and the dialling code. */
  countryCode?: string;
  /** The national number as it was typed. */
  mobileNumber?: string;
  /** How long no other code can be sent. */
  resendOtpRemainingTime?: string;
  /** The page that asked for the sign-in. */
  initialSourcePage?: string;
  /** The step before this one, for the reports. */
  referrerPage?: string;
  loginFor?: string;
  /** Somebody wants to go on with the weight programme. */
  isFromMounjaro?: boolean;
  /** The login service's name for this sign-in, once the number is verified. */
  authSessionId?: string;
  socialProviders?: LoginProvider[];
  maskedEmail?: string;
  resendPasswordLinkLockTime?: string;
}

/** What is blocked after too many attempts: codes by SMS, or the temporary password by e-mail. */
export const BlockedScreenType = {
  OTP_ATTEMPTS: 'OTP_ATTEMPTS',
  TEMP_PASSWORD_ATTEMPTS: 'TEMP_PASSWORD_ATTEMPTS',
} as const;

const screenView = (screen_name: string) => ({
  screen_name,
  page_type: GA_SCREEN_NAME.Login_Page,
  pellio_category: GA_TABBAR_EVENT.CATEGORY_ZEKO,
});

/** How the reports call the screens of the journey. */
export const ZEKO = {
  mobileNumberScreen: screenView(GA_KEYCLOAK_LOGIN.MOBILE_NUMBER_SCREEN),
  otpScreen: screenView(GA_KEYCLOAK_LOGIN.OTP_SCREEN),
  socialLoginScreen: screenView(GA_KEYCLOAK_LOGIN.SOCIAL_LOGIN_SCREEN),
  loginWithEmail: screenView(GA_KEYCLOAK_LOGIN.LOGIN_WITH_EMAIL),
  createPassword: screenView(GA_KEYCLOAK_LOGIN.CREATE_PASSWORD),
  basicRegistrationScreen: screenView(GA_KEYCLOAK_LOGIN.BASIC_REGISTRATION),
};
