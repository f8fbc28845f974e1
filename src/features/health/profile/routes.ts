import type { ScreenEntry } from '@/base/navigation/createStack';
import type { ScreenViewParams } from '@/base/navigation/routes';
import type { BodyNow } from '../data/firstQuestions';
import type { HealthProfileSummary } from '../data/healthProfile';

declare module '@/base/navigation/routes' {
  interface Routes {
    /** Where somebody begins who has no health profile yet. */
    HealthProfileLandingPage: ScreenViewParams | undefined;
    /** Asks the first questions, or those that are still open. */
    OnboardingWizard: ScreenViewParams & {
      summary?: HealthProfileSummary;
      ltSync?: BodyNow;
      isFromFeed?: boolean;
    };
    /** The same before a visit by video. `timerInput` is the time until then, as in "0h 12m 30s". */
    OnboardingWizardAT: ScreenViewParams & { summary?: unknown; timerInput?: unknown };
    ThankYouScreen: ScreenViewParams | undefined;
    HealthProfileDashboard: (ScreenViewParams & { ref?: string; pageRef?: string }) | undefined;
    HealthProfileCustomize: ScreenViewParams | undefined;
    BloodGroupDetails: ScreenViewParams | undefined;
    RiskFactorDetails: ScreenViewParams | undefined;
    AllergiesDetails: ScreenViewParams | undefined;
  }
}

const reported = { page_type: 'health profile', pellio_category: 'zeko' };

export const healthScreens: readonly ScreenEntry[] = [
  {
    name: 'HealthProfileLandingPage',
    screen: async () => (await import('./screens/HealthProfileLandingPage')).HealthProfileLandingPage,
    // The page reports its view itself.
    initialParams: {
      ...reported,
      screen_name: 'health profile onboarding',
      should_use_dynamicProps: true,
    },
  },
  {
    name: 'OnboardingWizard',
    screen: async () => (await import('./screens/OnboardingWizard')).OnboardingWizard,
    initialParams: { ...reported, screen_name: 'health profile' },
  },
  {
    name: 'OnboardingWizardAT',
    screen: async () => (await import('./screens/OnboardingWizardAT')).OnboardingWizardAT,
    initialParams: { ...reported, screen_name: 'health profile' },
  },
  {
    name: 'ThankYouScreen',
    screen: async () => (await import('./screens/ThankYouScreen')).ThankYouScreen,
    initialParams: { ...reported, screen_name: 'health profile complete' },
  },
  {
    name: 'HealthProfileDashboard',
    screen: async () => (await import('./screens/HealthProfileDashboard')).HealthProfileDashboard,
    initialParams: { ...reported, screen_name: 'health profile dashboard' },
  },
  {
    name: 'HealthProfileCustomize',
    screen: async () => (await import('./screens/Customize')).Customize,
    initialParams: { ...reported, screen_name: 'health profile customize' },
  },
  {
    name: 'BloodGroupDetails',
    screen: async () => (await import('./screens/BloodGroupDetails')).BloodGroupDetails,
    initialParams: { ...reported, screen_name: 'blood group' },
  },
  {
    name: 'RiskFactorDetails',
    screen: async () => (await import('./screens/RiskFactorDetails')).RiskFactorDetails,
    initialParams: { ...reported, screen_name: 'risk factors' },
  },
  {
    name: 'AllergiesDetails',
    screen: async () => (await import('./screens/AllergiesDetails')).AllergiesDetails,
    initialParams: { ...reported, screen_name: 'allergies' },
  },
];
