import { store } from '@/App/store/handle';
import { userPreferencesCreators } from '@/App/store/slices/userPreferences';
import { getValueFromAsyncStorage, saveValueToAsyncStorage } from '@/common/helpers/deviceStorage';
import { callGetDynamicSplash, readEntry } from './dynamicSplash';

/** What the splash shows, and for how long. */
export interface Display {
  /** The address of the server's picture; without one it is the built-in picture. */
  url?: string;
  isHidden?: boolean;
  ms: number;
}

const LIFE_MS = 2500;
/** "hide" skips the splash once: a change of language has started the application anew. */
const HIDDEN = 'splashHidden';
const LIST = 'ONBOARDING_SCREEN_ZEKO';

async function init(): Promise<Display> {
  store.dispatch(userPreferencesCreators.setIsLocationPermissionRequired(true));
  const entry = await readEntry();
  return { url: entry?.url, ms: entry?.duration ? entry.duration * 1000 : LIFE_MS };
}

/** Chooses the picture of this start and prepares that of the next. `onNone`: the server has none any more. */
export async function renderSplashVisiblity(onNone: () => void): Promise<Display> {
  if ((await getValueFromAsyncStorage(HIDDEN)) === 'hide') {
    await saveValueToAsyncStorage(HIDDEN, 'show');
    return { isHidden: true, ms: 0 };
  }
  void callGetDynamicSplash(LIST, onNone);
  return init();
}
