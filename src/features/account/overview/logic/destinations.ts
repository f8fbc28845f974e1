import { GA_SCREEN_VIEW } from '@/base/analytics/names/screenViews';
import { MODULE } from '@/base/helpers/businessLines';
import type { RouteName } from '@/base/navigation/routes';
import type { TextKey } from '@/base/texts/text';

interface Destination {
  route: RouteName;
  params?: object;
  /** The business line, if the row is the tile of one. */
  module?: string;
}

/** The screens that open from the account page, by the names of the content service's actions. */
export const destinations: Record<string, Destination | undefined> = {
  appointments: { route: 'MyAppointmentsListing' },
  orders: { route: 'MyOrders' },
  family_members: { route: 'FamilyMemberView' },
  health_profile: { route: 'HealthProfileDashboard' },
  my_packages: { route: 'MyPackages' },
  medical_records: { route: 'MyRecords' },
  my_doctors: { route: 'MyDoctor' },
  insurance: { route: 'MyInsurance' },
  payment_cards: { route: 'MyPayments' },
  addresses: { route: 'EpharmChangeAddress', params: { routeToBeNavigated: 'EpharmChangeAddress' } },
  doctor_consultation: {
    route: 'DynamicLandingPageContainer',
    params: { lp: 'teleconsultation' },
    module: MODULE.AT,
  },
  referrals: { route: 'ReferralLanding' },
  settings: { route: 'MySettings' },
  help_center: { route: 'HelpCenterView' },
  contact_us: { route: 'ContactUs' },
  wellness_roadmap: { route: 'CDMWellnessRoadMap' },
  // Only test builds have these two screens.
  request_log: { route: 'NetworkLoggerDetails' },
  CHANGE_ENVIRONMENT: { route: 'EnvSwitcherSheet' },
};

interface Policy {
  /** The key of the page's URL in the configuration. */
  configKey: 'patient_privacyPolicy_lightmode' | 'return_policy' | 'termsAndCondition_web' | 'about_us';
  title: TextKey;
  screen_name: string;
}

/** The pages of the website that open from the account page, also by the names of the actions. */
export const policies: Record<string, Policy | undefined> = {
  privacy_policy: {
    configKey: 'patient_privacyPolicy_lightmode',
    title: 'Menu.policy',
    screen_name: GA_SCREEN_VIEW.PRIVACY_POLICY,
  },
  return_policy: {
    configKey: 'return_policy',
    title: 'Menu.cancel',
    screen_name: GA_SCREEN_VIEW.RETURN_POLICY,
  },
  terms_and_conditions: {
    configKey: 'termsAndCondition_web',
    title: 'AccountPage.terms',
    screen_name: GA_SCREEN_VIEW.TERMS_COND,
  },
  about_us: { configKey: 'about_us', title: 'AccountPage.about', screen_name: GA_SCREEN_VIEW.ABOUT_US },
};
