import { isRoute } from '@/base/navigation/ref';
import type { RouteName } from '@/base/navigation/routes';
import { leaveAfterConfirming } from '@/base/navigation/unsavedChanges';
import { activePatientId } from '@/base/store/patient';
import { store } from '@/base/store/store';
import { getFirstTimeAcess } from '@/server/network/featureCommands';
import { sendRequest, isDropped } from '@/server/network/sendRequest';
import { activateAccountHolder } from '@/server/session/family';
import { deeplinkNavigationTypeFunction, unlessUserLeft } from '../navigator';
import { getScreenOpener, type Redirection, type RedirectionTable } from '../opener';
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
/** The user waits no longer than this for the screen of a link. */
const TIMEOUT_MS = 10_000;

/** Opens a screen of the account holder's health profile. Without a health profile, the user can start one. */
const openProfileScreen =
  (screen: RouteName): Redirection =>
  async link => {
    const { userId } = store.getState().userReducer.loggedInUser;
    try {
      const { body } = await unlessUserLeft(
        sendRequest(getFirstTimeAcess, { params: { userId }, timeoutMs: TIMEOUT_MS }),
      );
      const profileScreen = isRoute(screen) ? screen : DASHBOARD;
      const open = () => {
        activateAccountHolder();
        getScreenOpener(body ? profileScreen : LANDING_PAGE)(link);
      };
      // The current page may have unsaved input about another patient, which must not be saved for the account holder.
      if (activePatientId(store.getState()) === userId) open();
      else leaveAfterConfirming(open);
    } catch (error) {
      if (!isDropped(error)) deeplinkNavigationTypeFunction('TabBar');
    }
  };

export const HealthCareRedirection: RedirectionTable = {
  [HOME]: openProfileScreen(DASHBOARD),
  HEALTH_PROFILE_DASHBOARD_PAGE: openProfileScreen(DASHBOARD),
  HEALTH_PROFILE_GL_DETAIL_PAGE: openProfileScreen('GlucoseDetails'),
  HEALTH_PROFILE_BM_DETAIL_PAGE: openProfileScreen('BodyMeasurementDetails'),
  HEALTH_PROFILE_BP_DETAIL_PAGE: openProfileScreen('BloodPressureDetails'),
  HEALTH_PROFILE_LANDING_PAGE: getScreenOpener(LANDING_PAGE),
  HEALTH_PROFILE_ONBOARDING_PAGE: getScreenOpener(LANDING_PAGE),
};
