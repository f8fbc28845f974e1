import { catchAndLog } from '@/base/analytics/guard';
import { accountHolderId } from '@/base/store/patient';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { store } from '@/base/store/store';
import { marketing } from '@/platform/analytics/marketing';
import { device } from '@/platform/device';
import { permissions } from '@/platform/permissions';
import { push } from '@/platform/push';
import { sendRequest } from '@/server/network/sendRequest';
import { postNotificationData } from '../data/pushPermission';

const { setNotificationDeniedPermission, setIsNotificationPermissionAsked } = userPreferencesCreators;
const getPreferences = () => store.getState().userReducer;

async function postPermissionRequest(isNotificationsAllowed: boolean) {
  const userId = accountHolderId(store.getState());
  const { mobileNumber } = getPreferences().loggedInUser;
  const { platform } = device;
  const deviceId = await device.id();
  await sendRequest(postNotificationData, {
    params: { isNotificationsAllowed, platform, deviceId, userId, mobileNumber },
  });
}

/** Stores whether the phone allows notifications. For signed-in users, each change is also sent to the server. */
function storePermission(isGranted: boolean) {
  void catchAndLog(() => marketing.pushPermissionResponse(isGranted));
  const { loggedInUser, isNotificationEnabled } = getPreferences();
  if (!loggedInUser.userId || isGranted === isNotificationEnabled) return;
  store.dispatch(setNotificationDeniedPermission(isGranted));
  postPermissionRequest(isGranted).catch(() => {
    // The user doesn't wait for this request.
  });
}

const requestPermission = async () =>
  (await permissions.request(['POST_NOTIFICATIONS'])).every(answer => answer === 'granted');

/** Reads the permission again, since it can be changed in the phone's settings. */
export async function checkNotifications() {
  const { isNeeded, isGranted } = permissions.notifications;
  if (isNeeded) storePermission(await isGranted());
}

/** Asks the user whether the phone may show the app's notifications. */
export async function askForNotifications() {
  const isGranted = await requestPermission();
  store.dispatch(setIsNotificationPermissionAsked(true));
  storePermission(isGranted);
  return isGranted;
}

/**
 * Asks for the permission without a request of the user, so this happens only once. Later the user can change the
 * permission in the settings.
 */
export async function askForNotificationsOnce() {
  if (device.platform === 'ios') {
    void catchAndLog(() => marketing.registerForPush());
    // An iPhone shows no message without this permission. The system asks for it only once.
    await requestPermission();
    return;
  }
  if (!permissions.notifications.isNeeded || getPreferences().isNotificationPermissionAsked) return;
  if (await askForNotifications()) push.requestToken();
}
