import { AppState } from 'react-native';
import { navigationRef } from '@/base/navigation/ref';
import type { RouteName } from '@/base/navigation/routes';
import { isPageShown } from '@/platform/payments/hostedPage';

/** The screen of a video call. */
const CALL: RouteName = 'Webview';

/** Whether a message would interrupt neither a call nor a payment page. */
export function canInterrupt() {
  const isInCall = navigationRef.isReady() && navigationRef.getCurrentRoute()?.name === CALL;
  return AppState.currentState !== 'background' && !isInCall && !isPageShown();
}
