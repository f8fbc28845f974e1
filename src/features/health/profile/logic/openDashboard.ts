import { navigationRef } from '@/base/navigation/ref';
import { activateAccountHolder } from '@/server/session/family';

/** The screens that lead to the dashboard. They are removed, so that "back" doesn't return to answered questions. */
const previousScreens = [
  'HealthProfileLandingPage',
  'OnboardingWizard',
  'ThankYouScreen',
  'HealthProfileDashboard',
];

export function openDashboard(params: { pageRef?: string } = {}) {
  activateAccountHolder();
  const state = navigationRef.getRootState()!;
  const routes = state.routes.filter(({ name }) => !previousScreens.includes(name));
  const dashboard = { name: 'HealthProfileDashboard', params };
  navigationRef.reset({ ...state, routes: [...routes, dashboard], index: routes.length } as never);
}
