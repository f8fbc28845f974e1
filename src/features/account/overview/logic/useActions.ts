/*
 * Turns the action name of an account row into a function that runs when the row is pressed. The
 * hook gathers the navigation, configuration, sign-in state and care plan data, then returns a
 * lookup that tries the special names, the app's screens and the web pages in that order. A result
 * of undefined means that the row can't open anything, so a caller can leave it out before the
 * user sees it. Analytics are sent on the press and not during the lookup.
 */
import { useNavigation } from '@react-navigation/native';
import { useSelector } from 'react-redux';
import {
  analyticsAccountSignIn,
  analyticsCarePlanClick,
  analyticsMenuClick,
  analyticsModuleClick,
} from '@/base/analytics/events/accountMenu';
import { GA_SCREEN_NAME } from '@/base/analytics/names/screenNames';
import { configValue } from '@/base/helpers/appConfig';
import { isValidUrl } from '@/base/helpers/links';
import { openRoute } from '@/base/navigation/ref';
import { usePreloadedScreens } from '@/base/navigation/usePreloadedScreens';
import { signedInAccount } from '@/base/store/patient';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { store } from '@/base/store/store';
import { useText } from '@/base/texts/text';
import { useLogout } from '@/features/person/shared/useLogout';
import { useHomeCDMServices } from '@/features/programmes/shared/useHomeCDMServices';
import { appConfigSelector } from '@/server/configuration/appConfig';
import { useMutation } from '@/server/network/useMutation';
import { signInWithBiometrics } from '@/server/session/biometrics/BiometricPopUp';
import { destinations, policies } from './destinations';

/**
 * The small part of a navigator that the route search needs. The state can be undefined, in which
 * case the search goes on with the parent.
 */
interface Navigator {
  getState: () => { routeNames: readonly string[] } | undefined;
  getParent: () => Navigator | undefined;
}

/** Whether this navigator or one of its parents has the route. */
const hasRoute = (navigator: Navigator | undefined, name: string): boolean =>
  !!navigator && (navigator.getState()?.routeNames.includes(name) || hasRoute(navigator.getParent(), name));

/** The name comes from the server, so inherited members such as "constructor" must not match. */
const getOwnEntry = <Entry>(table: Record<string, Entry>, name: string) =>
  Object.hasOwn(table, name) ? table[name] : undefined;

/**
 * This name must equal the key in `destinations`, since it selects both the analytics event and
 * the route parameters below.
 */
const CARE_PLAN = 'wellness_roadmap';

/**
 * Returns a function that finds the action of a row on the account page by its name. There is none if the row has
 * nothing to open.
 */
export function useActions() {
  const t = useText();
  const navigation = useNavigation();
  const configuration = useSelector(appConfigSelector);
  const isGuest = !useSelector(signedInAccount).userId;
  const { eligibility } = useHomeCDMServices({ findsDoctor: false });
  const logout = useLogout();
  const signIn = useMutation(() =>
    signInWithBiometrics({ navigation, referrerPage: 'account', isReported: true }),
  );
  // The screen to preload follows the sign-in state, like the `profile` action at the end of this
  // hook: login for a guest, the profile for others.
  usePreloadedScreens(isGuest ? 'LoginSSO' : 'ProfileDetails');

  // The source is stored before the sign-in starts, so it is already in the store while the login
  // screens run.
  function goToLogin() {
    analyticsAccountSignIn();
    store.dispatch(userPreferencesCreators.setGAInitiationSource({ initiationSource: 'account' }));
    void signIn.mutateAsync();
  }

  // The route is checked during the lookup, not on the press. For example, `request_log` gives
  // undefined in a build whose navigators lack `NetworkLoggerDetails`.
  function getScreenAction(action: string) {
    const destination = getOwnEntry(destinations, action);
    if (!destination || !hasRoute(navigation, destination.route)) return undefined;
    return () => {
      if (destination.module) analyticsModuleClick(action, destination.module);
      else if (action === CARE_PLAN) analyticsCarePlanClick();
      else analyticsMenuClick(action);
      // False for every other action, so `openRoute` then gets the parameters from the table. The
      // eligibility can still be undefined here, and the care plan then opens with those two
      // fields undefined.
      const carePlanParams = action === CARE_PLAN && {
        isNewUser: eligibility?.newCdmPatient,
        condition: eligibility?.diagnoses,
        referrerPage: GA_SCREEN_NAME.MORE_MENU,
      };
      openRoute(destination.route, carePlanParams || destination.params);
    };
  }

  // A policy needs a valid URL in the configuration. Without one the lookup gives undefined, just
  // as for a screen that this build doesn't have.
  function getPolicyAction(action: string) {
    const policy = getOwnEntry(policies, action);
    const uri = policy && configValue(configuration, policy.configKey);
    if (!policy || !isValidUrl(uri)) return undefined;
    return () => {
      analyticsMenuClick(action);
      navigation.navigate('PrivacyPolicy', { title: t(policy.title), uri, screen_name: policy.screen_name });
    };
  }

  // `profile` and `log_out` are handled first because neither has an entry in the tables. A name
  // in both tables would open the screen, since the policies are tried last.
  return (action = ''): (() => void) | undefined => {
    if (action === 'profile') return isGuest ? goToLogin : () => navigation.navigate('ProfileDetails');
    if (action === 'log_out') return logout.confirmLogout;
    return getScreenAction(action) ?? getPolicyAction(action);
  };
}
