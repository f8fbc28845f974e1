import { store } from '@/base/store/handle';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { chooseDisplay, type Display } from './display';
import { callGetDynamicSplash } from './dynamicSplash';

const LIST = 'ONBOARDING_SCREEN_ZEKO';

/**
 * Settles the picture of this start, unless it is there already, and prepares that of the next. `onNone`: the server
 * has none any more.
 */
export async function renderSplashVisiblity(onNone: () => void, begun?: Display): Promise<Display> {
  const display = begun ?? (await chooseDisplay());
  if (display.isHidden) return display;
  void callGetDynamicSplash(LIST, onNone);
  store.dispatch(userPreferencesCreators.setIsLocationPermissionRequired(true));
  return display;
}
