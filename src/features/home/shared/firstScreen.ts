import { StackActions } from '@react-navigation/native';
import { acrossSessions, SHORT_TIMEOUT_MS } from '@/base/helpers/promises';
import { preloadScreen } from '@/base/navigation/createStack';
import { setDeeplinkLoader } from '@/base/navigation/overlays';
import { isRoute, navigationRef } from '@/base/navigation/ref';
import { isSaudiMarket } from '@/base/store/market';
import { UserManager } from '@/base/store/singletons/userManager';
import { store } from '@/base/store/store';
import { isMarketChosen } from '@/server/session/market';
import { getUnfinishedPageOpener } from '@/server/session/unfinishedPage';

const HOME = 'TabBar';

function getDefaultScreen() {
  const state = store.getState();
  const { isOnboardingDisplayed, isKSAOnBoardingDisplayed } = state.userReducer;
  if (!isMarketChosen(state)) return 'LocaleSelectionScreen';
  const hasSeenSlides = isSaudiMarket(state) ? isKSAOnBoardingDisplayed : isOnboardingDisplayed;
  return hasSeenSlides ? HOME : 'OnBoarding';
}

/**
 * Returns the screen that a link or a push message has requested. Returns undefined if the app doesn't contain this
 * screen, or if the country and language have to be selected first.
 */
function getRequestedScreen() {
  const requestedScreen = UserManager.getInstance().getNavigationObjectFromDeeplink();
  return requestedScreen && isRoute(requestedScreen.routeName) && isMarketChosen(store.getState())
    ? requestedScreen
    : undefined;
}

function endSplash(isReady: boolean) {
  UserManager.getInstance().setSplashProcessed(isReady);
  setDeeplinkLoader(false);
}

/**
 * Returns the first screen if the app can open it without a splash. This isn't possible if the user has to select a
 * country, or if a link has requested another screen.
 */
export function getImmediateFirstScreen() {
  if (!isMarketChosen(store.getState()) || UserManager.getInstance().getNavigationObjectFromDeeplink())
    return;
  endSplash(true);
  return getDefaultScreen();
}

/** Loads the first screen while the splash is still visible. This never fails, and takes only a short time. */
export const prepareFirstScreen = () =>
  acrossSessions
    .withTimeout(
      SHORT_TIMEOUT_MS,
      Promise.resolve(preloadScreen(getRequestedScreen()?.routeName ?? getDefaultScreen())),
    )
    .catch(() => {});

/**
 * Replaces the splash, or the screen for country and language, with the first screen. A requested screen has to wait
 * until the country and language are selected.
 */
export async function openFirstScreen() {
  // The screen is loaded before it opens, since tabs that load later forget the page that a link has requested.
  await prepareFirstScreen();
  const isReady = isMarketChosen(store.getState());
  const openUnfinishedPage = isReady ? await getUnfinishedPageOpener() : undefined;
  const requestedScreen = getRequestedScreen();
  const { routeName, params } = requestedScreen ?? { routeName: getDefaultScreen(), params: undefined };
  if (isReady) UserManager.getInstance().setIfNavigationFromDeeplink(null);
  endSplash(isReady);
  if (openUnfinishedPage && !requestedScreen) return openUnfinishedPage();
  navigationRef.dispatch(StackActions.replace(routeName, params));
}
