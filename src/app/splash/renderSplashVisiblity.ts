import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { store } from '@/base/store/store';
import { chooseDisplay, type Display } from './display';
import { callGetDynamicSplash } from './dynamicSplash';

const PICTURE_LIST_ID = 'ONBOARDING_SCREEN_ZEKO';

/**
 * Chooses the picture of this start, unless one is visible already, and prepares the picture of the next start. Calls
 * `onNone` if the server has no picture any more.
 */
export async function renderSplashVisiblity(onNone: () => void, visibleDisplay?: Display): Promise<Display> {
  const display = visibleDisplay ?? (await chooseDisplay());
  if (display.isHidden) return display;
  void callGetDynamicSplash(PICTURE_LIST_ID, onNone);
  store.dispatch(userPreferencesCreators.setIsLocationPermissionRequired(true));
  return display;
}
