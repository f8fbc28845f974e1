/*
 * Turns changes of the network into toasts and passes the state on to `UserManager`.
 * `watchConnection` listens until the function it returns is called, and remembers between events
 * whether the network was lost.
 */
import { ALERT_TOAST, ALERT_TOAST_ERROR, ALERT_TOAST_SUCCESS } from '@/base/constants/app';
import { CommonImages } from '@/base/pictures/commonImages';
import { UserManager } from '@/base/store/singletons/userManager';
import { openDialog } from '@/base/store/slices/commonUI';
import { store } from '@/base/store/store';
import { getLocalizedText } from '@/base/texts/text';
import { connectivity } from '@/platform/connectivity';

const show = (toast: object) => store.dispatch(openDialog({ type: ALERT_TOAST, ...toast }));

/** Tells the user when the network is lost, and when it is back. */
export function watchConnection() {
  // Starts as false, so an app that starts with a network doesn't say that it's back online.
  let isLost = false;
  return connectivity.watch(() => {
    const isConnected = connectivity.isConnected();
    // The state isn't known yet. `isLost` is kept, so lost, unknown, connected still ends with the
    // success toast.
    if (isConnected === undefined) return;
    UserManager.getInstance().setNetworkStatus(isConnected);
    if (!isConnected)
      show({
        messageType: ALERT_TOAST_ERROR,
        messageImage: CommonImages.WIFI_OFF,
        message: getLocalizedText('InternetAlert.connectToNetwork'),
      });
    else if (isLost)
      show({
        messageType: ALERT_TOAST_SUCCESS,
        messageImage: CommonImages.WIFI_ON,
        message: getLocalizedText('InternetAlert.connectionSuccess'),
      });
    isLost = !isConnected;
  });
}
