import { StackActions } from '@react-navigation/native';
import { prepareScreen } from '@/App/navigation/createStack';
import { setDeeplinkLoader } from '@/App/navigation/overlays';
import { isRoute, navigationRef } from '@/App/navigation/ref';
import { store } from '@/App/store/handle';
import { UserManager, type ParkedTarget } from '@/App/store/singletons/userManager';
import { supportedCountryCodes } from '@/common/constants/app';

const HOME = 'TabBar';

function ownChoice() {
  const { storedCountryCode, storedLanguageCode, isOnboardingDisplayed, isKSAOnBoardingDisplayed } =
    store.getState().userReducer;
  if (!storedCountryCode || !storedLanguageCode) return 'LocaleSelectionScreen';
  const isShown =
    storedCountryCode === supportedCountryCodes.SA ? isKSAOnBoardingDisplayed : isOnboardingDisplayed;
  return isShown ? HOME : 'OnBoarding';
}

/** What a link or a push message has asked for comes first, unless its screen isn't built in. */
function firstScreen(): ParkedTarget {
  const asked = UserManager.getInstance().getNavigationObjectFromDeeplink();
  return asked && isRoute(asked.routeName) ? asked : { routeName: ownChoice() };
}

/** Loads the first screen while the splash is still there. */
export const prepareFirstScreen = () => void prepareScreen(ownChoice());

/** Takes the splash off the screen. */
export function openFirstScreen() {
  const manager = UserManager.getInstance();
  const { routeName, params } = firstScreen();
  manager.setSplashProcessed(true);
  manager.setIfNavigationFromDeeplink(null);
  setDeeplinkLoader(false);
  navigationRef.dispatch(StackActions.replace(routeName, params));
}
