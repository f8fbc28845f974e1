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
import { store } from '@/base/store/handle';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { signedInAccount } from '@/base/store/patient';
import { useText } from '@/base/texts/text';
import { appConfigSelector } from '@/server/configuration/appConfig';
import { useHomeCDMServices } from '@/features/programmes/shared/useHomeCDMServices';
import { useMutation } from '@/server/network/useMutation';
import { signInWithBiometrics } from '@/server/session/biometrics/BiometricPopUp';
import { useLogout } from '@/features/person/shared/useLogout';
import { destinations, policies } from './destinations';

interface Navigator {
  getState: () => { routeNames: readonly string[] } | undefined;
  getParent: () => Navigator | undefined;
}

/** Whether this stack or one around it has the screen. */
const hasRoute = (navigator: Navigator | undefined, name: string): boolean =>
  !!navigator && (navigator.getState()?.routeNames.includes(name) || hasRoute(navigator.getParent(), name));

/** Content from the server names the entry, so only own members count, and not "constructor" and the like. */
const entryOf = <Entry>(table: Record<string, Entry>, name: string) =>
  Object.hasOwn(table, name) ? table[name] : undefined;

const CARE_PLAN = 'wellness_roadmap';

/** What a press on the account page does, by the name of its action; nothing when there is nothing to open. */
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
  usePreloadedScreens(isGuest ? 'LoginSSO' : 'ProfileDetails');

  function goToLogin() {
    analyticsAccountSignIn();
    store.dispatch(userPreferencesCreators.setGAInitiationSource({ initiationSource: 'account' }));
    void signIn.mutate();
  }

  function toScreen(action: string) {
    const to = entryOf(destinations, action);
    if (!to || !hasRoute(navigation, to.route)) return undefined;
    return () => {
      if (to.module) analyticsModuleClick(action, to.module);
      else if (action === CARE_PLAN) analyticsCarePlanClick();
      else analyticsMenuClick(action);
      const found = action === CARE_PLAN && {
        isNewUser: eligibility?.newCdmPatient,
        condition: eligibility?.diagnoses,
        referrerPage: GA_SCREEN_NAME.MORE_MENU,
      };
      openRoute(to.route, found || to.params);
    };
  }

  function toPolicy(action: string) {
    const policy = entryOf(policies, action);
    const uri = policy && configValue(configuration, policy.entry);
    if (!policy || !isValidUrl(uri)) return undefined;
    return () => {
      analyticsMenuClick(action);
      navigation.navigate('PrivacyPolicy', { title: t(policy.title), uri, screen_name: policy.screen_name });
    };
  }

  return (action = ''): (() => void) | undefined => {
    if (action === 'profile') return isGuest ? goToLogin : () => navigation.navigate('ProfileDetails');
    if (action === 'log_out') return logout.confirmLogout;
    return toScreen(action) ?? toPolicy(action);
  };
}
