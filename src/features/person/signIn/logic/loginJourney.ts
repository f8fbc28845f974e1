import { GA_TABBAR_EVENT } from '@/base/analytics/names/businessLines';
import { GA_KEYCLOAK_LOGIN } from '@/base/analytics/names/loginEvents';
import { GA_SCREEN_NAME } from '@/base/analytics/names/screenNames';
import type { ScreenViewParams } from '@/base/navigation/routes';
import type { CountryPickerEntry } from '@/components/sheets/CountryPickerBottomSheet';
import type { LoginProvider } from '@/server/network/authService';

/** The parameters that the steps of the sign-in pass on. Times are texts of minutes and seconds, as in "2:30". */
export interface LoginJourneyParams extends ScreenViewParams {
  selectedCountryData?: CountryPickerEntry;
  /** The country's calling code, with "+". */
  countryCode?: string;
  /** The national number as the user has typed it. */
  mobileNumber?: string;
  /** The waiting time before another code can be sent. */
  resendOtpRemainingTime?: string;
  /** The page from which the sign-in was opened. */
  initialSourcePage?: string;
  /** The previous step, for reports. */
  referrerPage?: string;
  loginFor?: string;
  /** Whether the sign-in was opened from the weight programme. */
  isFromMounjaro?: boolean;
  /** The login service's id for this sign-in. It is set once the mobile number has been confirmed. */
  authSessionId?: string;
  socialProviders?: LoginProvider[];
  maskedEmail?: string;
  resendPasswordLinkLockTime?: string;
}

/** What the user can't request any more after too many attempts: codes by SMS, or the temporary password by e-mail. */
export const BlockedScreenType = {
  OTP_ATTEMPTS: 'OTP_ATTEMPTS',
  TEMP_PASSWORD_ATTEMPTS: 'TEMP_PASSWORD_ATTEMPTS',
} as const;

const screenView = (screen_name: string) => ({
  screen_name,
  page_type: GA_SCREEN_NAME.Login_Page,
  pellio_category: GA_TABBAR_EVENT.CATEGORY_ZEKO,
});

/** How the steps of the sign-in are reported to analytics. */
export const screenViews = {
  mobileNumberScreen: screenView(GA_KEYCLOAK_LOGIN.MOBILE_NUMBER_SCREEN),
  otpScreen: screenView(GA_KEYCLOAK_LOGIN.OTP_SCREEN),
  socialLoginScreen: screenView(GA_KEYCLOAK_LOGIN.SOCIAL_LOGIN_SCREEN),
  loginWithEmail: screenView(GA_KEYCLOAK_LOGIN.LOGIN_WITH_EMAIL),
  createPassword: screenView(GA_KEYCLOAK_LOGIN.CREATE_PASSWORD),
  basicRegistrationScreen: screenView(GA_KEYCLOAK_LOGIN.BASIC_REGISTRATION),
};
