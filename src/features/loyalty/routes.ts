import { GA_SCREEN_VIEW } from '@/base/analytics/names/screenViews';
import type { ScreenEntry } from '@/base/navigation/createStack';
import type { ScreenViewParams } from '@/base/navigation/routes';

interface ReferralParams extends ScreenViewParams {
  /** The way back then leads home, not to the order. */
  isFromOrderSuccess?: boolean;
  isFromDeeplink?: boolean;
  /** The screen from which somebody has come. */
  referrer_page?: string;
}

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

const points = { page_type: 'loyalty page', pellio_category: 'zeko' };
const referrals = { page_type: 'referral page', pellio_category: 'epharmacy' };

/** In the tab of the account. */
export const pointsPage: ScreenEntry = {
  name: 'LoyaltyDashboard',
  screen: async () => (await import('./screens/LoyaltyDashboard')).LoyaltyDashboard,
  initialParams: { ...points, screen_name: GA_SCREEN_VIEW.LOYALTY_DASHBOARD },
};

export const loyaltyScreens: readonly ScreenEntry[] = [
  {
    name: 'LoyaltyHomeView',
    screen: async () => (await import('./screens/LoyaltyHomeView')).LoyaltyHomeView,
    initialParams: { ...points, screen_name: 'loyalty home' },
  },
  {
    name: 'SecureQuestionner',
    screen: async () => (await import('./screens/SecureQuestionner')).SecureQuestionner,
    initialParams: { ...points, screen_name: 'secure points questions' },
  },
  {
    name: 'SecureConfirmation',
    screen: async () => (await import('./screens/SecureConfirmation')).SecureConfirmation,
    initialParams: { ...points, screen_name: 'secure points confirmation' },
  },
  {
    name: 'ReferralLanding',
    screen: async () => (await import('./screens/ReferralLanding')).ReferralLanding,
    initialParams: { ...referrals, screen_name: 'referral landing' },
  },
  {
    name: 'MyReferral',
    screen: async () => (await import('./screens/MyReferral')).MyReferral,
    initialParams: { ...referrals, screen_name: 'my referrals' },
  },
];
