import { navigationRef } from '@/base/navigation/ref';
import { actForHolder } from './actForHolder';

/** Whoever has answered the questions doesn't come back to them. */
const before = ['HealthProfileLandingPage', 'OnboardingWizard', 'ThankYouScreen', 'HealthProfileDashboard'];

export function openDashboard(params: { pageRef?: string } = {}) {
  actForHolder();
  const state = navigationRef.getRootState()!;
  const routes = state.routes.filter(({ name }) => !before.includes(name));
  const dashboard = { name: 'HealthProfileDashboard', params };
  navigationRef.reset({ ...state, routes: [...routes, dashboard], index: routes.length } as never);
}
