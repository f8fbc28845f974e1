import { StackActions } from '@react-navigation/native';
import { acrossSessions, SHORT_TIMEOUT_MS } from '@/base/helpers/promises';
import { preloadScreen } from '@/base/navigation/createStack';
import { setDeeplinkLoader } from '@/base/navigation/overlays';
import { isRoute, navigationRef } from '@/base/navigation/ref';
import { store } from '@/base/store/handle';
import { isSaudiMarket } from '@/base/store/market';
import { UserManager } from '@/base/store/singletons/userManager';
import { isMarketChosen } from '@/server/session/market';
import { unfinishedPage } from '@/server/session/unfinishedPage';

const HOME = 'TabBar';

function ownChoice() {
  const state = store.getState();
  const { isOnboardingDisplayed, isKSAOnBoardingDisplayed } = state.userReducer;
  if (!isMarketChosen(state)) return 'LocaleSelectionScreen';
  const isShown = isSaudiMarket(state) ? isKSAOnBoardingDisplayed : isOnboardingDisplayed;
  return isShown ? HOME : 'OnBoarding';
}

/** What a link or a push message has asked for, unless its screen isn't built in, or country and language come first. */
function askedFor() {
  const asked = UserManager.getInstance().getNavigationObjectFromDeeplink();
  return asked && isRoute(asked.routeName) && isMarketChosen(store.getState()) ? asked : undefined;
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

/** Loads the first screen while the splash is still there. Never fails, and takes no longer than a moment. */
export const prepareFirstScreen = () =>
  acrossSessions
    .withTimeout(SHORT_TIMEOUT_MS, Promise.resolve(preloadScreen(askedFor()?.routeName ?? ownChoice())))
    .catch(() => {});

/**
 * Puts the first screen in the place of the splash, or of the choice of country and language. As long as that isn't
 * made, whatever else was asked for waits.
 */
export async function openFirstScreen() {
  // Loaded before it is opened, since tabs that are loaded later forget the page that a link has asked for.
  await prepareFirstScreen();
  const isReady = isMarketChosen(store.getState());
  const left = isReady ? await unfinishedPage() : undefined;
  const asked = askedFor();
  const { routeName, params } = asked ?? { routeName: ownChoice(), params: undefined };
  if (isReady) UserManager.getInstance().setIfNavigationFromDeeplink(null);
  endSplash(isReady);
  if (left && !asked) return left();
  navigationRef.dispatch(StackActions.replace(routeName, params));
}
