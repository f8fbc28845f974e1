import { goBackOrHome } from '@/base/navigation/home';
import { navigationRef } from '@/base/navigation/ref';
import { backButton } from '@/platform/backButton';
import { askToPressAgain } from './askToPressAgain';

/** On these screens the back button closes the app: the main tabs, and the first steps of a new user. */
const exitScreens: readonly string[] = [
  // The current route while the first page is loading.
  'TabBar',
  'Home',
  'home',
  'Pharmacy',
  'Carevia',
  'LocaleSelectionScreen',
  'OnBoarding',
];
const SECOND_PRESS_MS = 2000;

let isPressedOnce = false;

function exitOnSecondPress() {
  if (isPressedOnce) return backButton.exit();
  isPressedOnce = true;
  setTimeout(() => (isPressedOnce = false), SECOND_PRESS_MS);
  askToPressAgain();
}

/** Handles the platform's back button if no screen has handled it. */
export function handleBackButtonClick() {
  const name = navigationRef.isReady() ? navigationRef.getCurrentRoute()?.name : undefined;
  // During the start, the platform handles it.
  if (!name || name === 'Splash') return false;
  if (exitScreens.includes(name)) exitOnSecondPress();
  else goBackOrHome();
  return true;
}
