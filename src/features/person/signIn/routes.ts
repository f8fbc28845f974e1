import type { ScreenEntry } from '@/base/navigation/createStack';
import type { LoginJourneyParams } from './logic/loginJourney';

type Nested = { screen: string; params?: object };

declare module '@/base/navigation/routes' {
  interface Routes {
    LoginSSO: LoginJourneyParams | Nested | undefined;
    BlockedDueToAttemptsScreen:
      | { userLockTimer?: string; screenType?: string; referrerPage?: string }
      | undefined;
    VerifyEmailViaDeeplink: { code?: string };

    LoginScreen: LoginJourneyParams | undefined;
    VerifyOTPScreen: LoginJourneyParams;
    LastSocialLogin: LoginJourneyParams;
    LoginEmailWithOTP: LoginJourneyParams;
    LoginEmailWithPassword: LoginJourneyParams & { isFromRegistration?: boolean };
    CreatePassword: LoginJourneyParams;
    EmailMismatchVerification: LoginJourneyParams;
    CreateNewPassword: LoginJourneyParams & { tokenId?: string; email?: string };
    ForgotPasswordEmailSent: LoginJourneyParams & { userLockTimer?: string };
    RegisterScreen: LoginJourneyParams;
  }
}

/** The sign-in, and the screens of the sign-in that are opened from outside. */
export const loginRoutes: readonly ScreenEntry[] = [
  {
    name: 'LoginSSO',
    screen: async () => (await import('./screens/AuthStackNavigator')).AuthStackNavigator,
  },
  {
    name: 'BlockedDueToAttemptsScreen',
    screen: async () => (await import('./screens/BlockedDueToAttemptsScreen')).BlockedDueToAttemptsScreen,
  },
  {
    name: 'VerifyEmailViaDeeplink',
    screen: async () => (await import('./screens/VerifyEmailViaDeeplink')).VerifyEmailViaDeeplink,
  },
];
