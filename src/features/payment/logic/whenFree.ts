import { pause } from '@/base/helpers/promises';
import { navigationRef } from '@/base/navigation/ref';
import type { RouteName } from '@/base/navigation/routes';
import { isPageShown } from '@/platform/payments/hostedPage';

const AGAIN_MS = 2000;
/** The page of a video call. */
const CALL: RouteName = 'Webview';

const isBusy = () =>
  isPageShown() || (navigationRef.isReady() && navigationRef.getCurrentRoute()?.name === CALL);

/** Resolves when a screen can open without taking away a video call, or the payment page of something else. */
export async function whenFree() {
  while (isBusy()) await pause(AGAIN_MS);
}
