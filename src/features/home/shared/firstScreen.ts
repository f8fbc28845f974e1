import { StackActions } from '@react-navigation/native';
import { prepareScreen } from '@/base/navigation/createStack';
import { setDeeplinkLoader } from '@/base/navigation/overlays';
import { isRoute, navigationRef } from '@/base/navigation/ref';
import { store } from '@/base/store/handle';
import { UserManager } from '@/base/store/singletons/userManager';
import { supportedCountryCodes } from '@/base/constants/app';
import { isMarketChosen } from '@/server/session/market';

const HOME = 'TabBar';

function ownChoice() {
  const state = store.getState();
  const { storedCountryCode, isOnboardingDisplayed, isKSAOnBoardingDisplayed } = state.userReducer;
  if (!isMarketChosen(state)) return 'LocaleSelectionScreen';
  const isShown =
    storedCountryCode === supportedCountryCodes.SA ? isKSAOnBoardingDisplayed : isOnboardingDisplayed;
  return isShown ? HOME : 'OnBoarding';
}

/** What a link or a push message has asked for, unless its screen isn't built in. */
function takeAskedFor() {
  const manager = UserManager.getInstance();
  const asked = manager.getNavigationObjectFromDeeplink();
  manager.setIfNavigationFromDeeplink(null);
  return asked && isRoute(asked.routeName) ? asked : undefined;
}

function endSplash(isReady: boolean) {
  UserManager.getInstance().setSplashProcessed(isReady);
  setDeeplinkLoader(false);
}

/** The first screen, if it can be there without a splash before it: nothing has to be chosen, nothing else was asked for. */
export function firstScreenAtOnce() {
  if (!isMarketChosen(store.getState()) || UserManager.getInstance().getNavigationObjectFromDeeplink())
    return;
  endSplash(true);
  return ownChoice();
}

/** Loads the first screen while the splash is still there. */
export const prepareFirstScreen = async () => prepareScreen(ownChoice());

/**
 * Puts the first screen in the place of the splash, or of the choice of country and language. As long as that isn't
 * made, whatever else was asked for waits.
 */
export function openFirstScreen() {
  const isReady = isMarketChosen(store.getState());
  const { routeName, params } = (isReady && takeAskedFor()) || { routeName: ownChoice(), params: undefined };
  endSplash(isReady);
  navigationRef.dispatch(StackActions.replace(routeName, params));
}
