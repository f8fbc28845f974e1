import { goBackOrHome } from '@/base/navigation/home';
import { navigationRef } from '@/base/navigation/ref';
import { backButton } from '@/platform/backButton';
import { askToPressAgain } from './askToPressAgain';

/** From these a press leads out of the application: the main tabs, and what a new patient has to go through first. */
const outermost: readonly string[] = [
  // While its first page is loading.
  'TabBar',
  'Home',
  'home',
  'Pharmacy',
  'Carevia',
  'LocaleSelectionScreen',
  'OnBoarding',
];
const TIME_MS = 2000;

let isPressedOnce = false;

function leave() {
  if (isPressedOnce) return backButton.exit();
  isPressedOnce = true;
  setTimeout(() => (isPressedOnce = false), TIME_MS);
  askToPressAgain();
}

/** The platform's back button, where no screen has dealt with the press. */
export function handleBackButtonClick() {
  const name = navigationRef.isReady() ? navigationRef.getCurrentRoute()?.name : undefined;
  // During the start the platform decides.
  if (!name || name === 'Splash') return false;
  if (outermost.includes(name)) leave();
  else goBackOrHome();
  return true;
}
