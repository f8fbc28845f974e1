/*
 * Declares the parameters of the health profile screens and lists the same screens for the
 * navigator. The types are merged into the shared `Routes` interface, so `navigate` and
 * `ScreenProps` know them, while `healthScreens` holds the runtime part: a name, a loader and
 * initial analytics parameters. A new screen needs an entry in both places under the same name.
 */
import type { ScreenEntry } from '@/base/navigation/createStack';
import type { ScreenViewParams } from '@/base/navigation/routes';
import type { LatestBodyMeasurement } from '../data/healthOnboarding';
import type { HealthProfileSummary } from '../data/healthProfile';

/**
 * This merges with the existing interface instead of replacing it, which works only while this
 * file is a module, that is, has an import or export at the top level.
 */
declare module '@/base/navigation/routes' {
  interface Routes {
    /** Where users without a health profile begin. */
    HealthProfileLandingPage: ScreenViewParams | undefined;
    /** Asks the first questions, or those that aren't answered yet. */
    OnboardingWizard: ScreenViewParams & {
      /**
       * Left out by the landing page while its own query is still fetching.
       */
      summary?: HealthProfileSummary;
      ltSync?: LatestBodyMeasurement;
      /**
       * Makes the wizard treat `summary` as outdated.
       */
      isFromFeed?: boolean;
    };
    /**
     * Asks the first questions before a video visit. `timerInput` is the time until the visit, such as "0h 12m 30s".
     */
    OnboardingWizardAT: ScreenViewParams & { summary?: unknown; timerInput?: unknown };
    /**
     * The union with `undefined` allows navigation without parameters.
     */
    ThankYouScreen: ScreenViewParams | undefined;
    HealthProfileDashboard: (ScreenViewParams & { ref?: string; pageRef?: string }) | undefined;
    HealthProfileCustomize: ScreenViewParams | undefined;
    BloodGroupDetails: ScreenViewParams | undefined;
    RiskFactorDetails: ScreenViewParams | undefined;
    AllergiesDetails: ScreenViewParams | undefined;
  }
}

/**
 * Spread into the initial parameters of each screen below, which add their own `screen_name`.
 */
const analyticsParams = { page_type: 'health profile', pellio_category: 'zeko' };

/**
 * Each `screen` imports its module only when it is called, so listing a screen here doesn't load
 * it. The modules have named exports, so the component is picked from the result.
 */
export const healthScreens: readonly ScreenEntry[] = [
  {
    name: 'HealthProfileLandingPage',
    screen: async () => (await import('./screens/HealthProfileLandingPage')).HealthProfileLandingPage,
    // The page reports its view itself.
    initialParams: {
      ...analyticsParams,
      screen_name: 'health profile onboarding',
      should_use_dynamicProps: true,
    },
  },
  {
    name: 'OnboardingWizard',
    screen: async () => (await import('./screens/OnboardingWizard')).OnboardingWizard,
    initialParams: { ...analyticsParams, screen_name: 'health profile' },
  },
  {
    name: 'OnboardingWizardAT',
    screen: async () => (await import('./screens/OnboardingWizardAT')).OnboardingWizardAT,
    initialParams: { ...analyticsParams, screen_name: 'health profile' },
  },
  {
    name: 'ThankYouScreen',
    screen: async () => (await import('./screens/ThankYouScreen')).ThankYouScreen,
    initialParams: { ...analyticsParams, screen_name: 'health profile complete' },
  },
  {
    name: 'HealthProfileDashboard',
    screen: async () => (await import('./screens/HealthProfileDashboard')).HealthProfileDashboard,
    initialParams: { ...analyticsParams, screen_name: 'health profile dashboard' },
  },
  {
    name: 'HealthProfileCustomize',
    // Here the module and its component are called `Customize`, unlike the route.
    screen: async () => (await import('./screens/Customize')).Customize,
    initialParams: { ...analyticsParams, screen_name: 'health profile customize' },
  },
  {
    name: 'BloodGroupDetails',
    screen: async () => (await import('./screens/BloodGroupDetails')).BloodGroupDetails,
    initialParams: { ...analyticsParams, screen_name: 'blood group' },
  },
  {
    name: 'RiskFactorDetails',
    screen: async () => (await import('./screens/RiskFactorDetails')).RiskFactorDetails,
    initialParams: { ...analyticsParams, screen_name: 'risk factors' },
  },
  {
    name: 'AllergiesDetails',
    screen: async () => (await import('./screens/AllergiesDetails')).AllergiesDetails,
    initialParams: { ...analyticsParams, screen_name: 'allergies' },
  },
];
