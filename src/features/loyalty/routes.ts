/*
 * Declares the parameters of the loyalty and referral screens and the entries from which a
 * navigator can build them. An entry's `screen` imports its module only when it is called, so this
 * file can be loaded without loading the screens. The dashboard is exported apart from the list. A
 * screen's name has to be the same in `Routes`, in its entry and in the calls of `navigate`.
 */
import { GA_SCREEN_VIEW } from '@/base/analytics/names/screenViews';
import type { ScreenEntry } from '@/base/navigation/createStack';
import type { ScreenViewParams } from '@/base/navigation/routes';

interface ReferralParams extends ScreenViewParams {
  /** "Back" then leads to the home page instead of the order. */
  isFromOrderSuccess?: boolean;
  isFromDeeplink?: boolean;
  /** The previous screen. */
  referrer_page?: string;
}

/**
 * Adds to the app-wide `Routes` interface by declaration merging. The `undefined` in each type
 * allows a call without parameters, such as `navigate('LoyaltyHomeView')`.
 */
declare module '@/base/navigation/routes' {
  interface Routes {
    LoyaltyDashboard: (ScreenViewParams & { screenName?: string }) | undefined;
    LoyaltyHomeView: ScreenViewParams | undefined;
    SecureQuestionner: ScreenViewParams | undefined;
    SecureConfirmation: ScreenViewParams | undefined;
    ReferralLanding: ReferralParams | undefined;
    MyReferral: (ReferralParams & { referralCode?: string }) | undefined;
  }
}

/**
 * Spread into `initialParams`, which React Navigation merges with the parameters of a call: a
 * referral landing opened without any still has the `screen_name` 'referral landing'.
 */
const pointsParams = { page_type: 'loyalty page', pellio_category: 'zeko' };
const referralParams = { page_type: 'referral page', pellio_category: 'epharmacy' };

/** This screen is in the account tab. */
export const pointsPage: ScreenEntry = {
  name: 'LoyaltyDashboard',
  screen: async () => (await import('./screens/LoyaltyDashboard')).LoyaltyDashboard,
  initialParams: { ...pointsParams, screen_name: GA_SCREEN_VIEW.LOYALTY_DASHBOARD },
};

export const loyaltyScreens: readonly ScreenEntry[] = [
  {
    name: 'LoyaltyHomeView',
    screen: async () => (await import('./screens/LoyaltyHomeView')).LoyaltyHomeView,
    initialParams: { ...pointsParams, screen_name: 'loyalty home' },
  },
  {
    name: 'SecureQuestionner',
    screen: async () => (await import('./screens/SecureQuestionner')).SecureQuestionner,
    initialParams: { ...pointsParams, screen_name: 'secure points questions' },
  },
  {
    name: 'SecureConfirmation',
    screen: async () => (await import('./screens/SecureConfirmation')).SecureConfirmation,
    initialParams: { ...pointsParams, screen_name: 'secure points confirmation' },
  },
  {
    name: 'ReferralLanding',
    screen: async () => (await import('./screens/ReferralLanding')).ReferralLanding,
    initialParams: { ...referralParams, screen_name: 'referral landing' },
  },
  {
    name: 'MyReferral',
    screen: async () => (await import('./screens/MyReferral')).MyReferral,
    initialParams: { ...referralParams, screen_name: 'my referrals' },
  },
];
