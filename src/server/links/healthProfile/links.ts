import { isRoute } from '@/base/navigation/ref';
import { leaveAfterConfirming } from '@/base/navigation/unfinished';
import type { RouteName } from '@/base/navigation/routes';
import { store } from '@/base/store/handle';
import { activePatientId } from '@/base/store/patient';
import { getFirstTimeAcess } from '@/server/network/featureCommands';
import { sendRequest, isDropped } from '@/server/network/wrapper';
import { activateAccountHolder } from '@/server/session/family';
import { deeplinkNavigationTypeFunction, whileThere } from '../navigator';
import { onTop, type Redirection, type RedirectionTable } from '../opener';
import { lastMatch, type Pattern } from '../routeString';

const HOME = 'HEALTH_PROFILE_HOME_PAGE';

const patterns: Pattern[] = [
  ['/lp', 'HEALTH_PROFILE_LANDING_PAGE'],
  ['/details?glucose', 'HEALTH_PROFILE_GL_DETAIL_PAGE'],
  ['/details?body_measurement', 'HEALTH_PROFILE_BM_DETAIL_PAGE'],
  ['/details?blood_pressure', 'HEALTH_PROFILE_BP_DETAIL_PAGE'],
  ['/dashboard', 'HEALTH_PROFILE_DASHBOARD_PAGE'],
  ['/onboardingBanners', 'HEALTH_PROFILE_ONBOARDING_PAGE'],
];

export const parseHealthCareDeepLinks = (link: string) => lastMatch(patterns, link, HOME);

const DASHBOARD = 'HealthProfileDashboard';
const LANDING_PAGE = 'HealthProfileLandingPage';
/** Nobody waits longer behind a link. */
const LINK_MS = 10_000;

/** A link is about the account holder. Whoever has no health profile yet begins one instead. */
const toProfile =
  (screen: RouteName): Redirection =>
  async link => {
    const { userId } = store.getState().userReducer.loggedInUser;
    try {
      const { body } = await whileThere(
        sendRequest(getFirstTimeAcess, { params: { userId }, timeoutMs: LINK_MS }),
      );
      const wanted = isRoute(screen) ? screen : DASHBOARD;
      const open = () => {
        activateAccountHolder();
        onTop(body ? wanted : LANDING_PAGE)(link);
      };
      // What is being answered for somebody else mustn't turn into answers about the holder.
      if (activePatientId(store.getState()) === userId) open();
      else leaveAfterConfirming(open);
    } catch (error) {
      if (!isDropped(error)) deeplinkNavigationTypeFunction('TabBar');
    }
  };

export const HealthCareRedirection: RedirectionTable = {
  [HOME]: toProfile(DASHBOARD),
  HEALTH_PROFILE_DASHBOARD_PAGE: toProfile(DASHBOARD),
  HEALTH_PROFILE_GL_DETAIL_PAGE: toProfile('GlucoseDetails'),
  HEALTH_PROFILE_BM_DETAIL_PAGE: toProfile('BodyMeasurementDetails'),
  HEALTH_PROFILE_BP_DETAIL_PAGE: toProfile('BloodPressureDetails'),
  HEALTH_PROFILE_LANDING_PAGE: onTop(LANDING_PAGE),
  HEALTH_PROFILE_ONBOARDING_PAGE: onTop(LANDING_PAGE),
};
