import { navigationRef } from '@/App/navigation/ref';
import { backButton } from '@/platform/backButton';
import { askToPressAgain } from './askToPressAgain';

/** From these a press leads out of the application. */
const rootTabs: readonly string[] = ['Home', 'home', 'Pharmacy', 'Carevia'];
const TIME_MS = 2000;

let isPressedOnce = false;

/** The platform's back button, where no screen has dealt with the press. */
export function handleBackButtonClick() {
  const route = navigationRef.isReady() ? navigationRef.getCurrentRoute() : undefined;
  // Before there is a screen, the platform does what it does.
  if (!route) return false;
  if (!rootTabs.includes(route.name)) {
    if (navigationRef.canGoBack()) navigationRef.goBack();
    else navigationRef.reset({ index: 0, routes: [{ name: 'Home', params: { screen: 'home' } }] });
  } else if (isPressedOnce) {
    backButton.exit();
  } else {
    isPressedOnce = true;
    setTimeout(() => (isPressedOnce = false), TIME_MS);
    askToPressAgain();
  }
  return true;
}
