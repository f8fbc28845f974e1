import { render } from '@testing-library/react-native';
import { App } from '@/app/start/App';
import { initializeApp } from '@/app/start/initializeApp';
import { navigationRef } from '@/base/navigation/ref';
import { UserManager } from '@/base/store/singletons/userManager';
import { userPreferencesCreators as set } from '@/base/store/slices/userPreferences';
import { store } from '@/base/store/store';

/** Answers the questions of the first start, so that the app opens the home screen. */
export function chooseMarket(country: 'AE' | 'SA' = 'AE') {
  store.dispatch(set.setReduxCountryCode(country));
  store.dispatch(set.setReduxLanguageCode('en'));
  store.dispatch(set.setOnboardingDisplayed(true));
}

/** Starts the whole app with the data that the last run has stored. Create the store first. */
export async function startRun() {
  const manager = UserManager.getInstance();
  manager.resetInstance();
  manager.setSplashProcessed(false);
  await initializeApp();
  return render(<App />);
}

export const currentRouteName = () => navigationRef.getCurrentRoute()?.name;
