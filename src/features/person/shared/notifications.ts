import { sendRequest } from '@/server/network/wrapper';
import { store } from '@/base/store/handle';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { catchAndLog } from '@/base/analytics/guard';
import { accountHolderId } from '@/base/store/patient';
import { marketing } from '@/platform/analytics/marketing';
import { device } from '@/platform/device';
import { permissions } from '@/platform/permissions';
import { push } from '@/platform/push';
import { postNotificationData } from '../data/pushPermission';

const { setNotificationDeniedPermission, setIsNotificationPermissionAsked } = userPreferencesCreators;
const preferences = () => store.getState().userReducer;

async function postPermissionRequest(isNotificationsAllowed: boolean) {
  const userId = accountHolderId(store.getState());
  const { mobileNumber } = preferences().loggedInUser;
  const { platform } = device;
  const deviceId = await device.id();
  await sendRequest(postNotificationData, {
    params: { isNotificationsAllowed, platform, deviceId, userId, mobileNumber },
  });
}

/** Stores whether the phone allows notifications. The server is told of each change, but only for signed-in users. */
function noteNotifications(isGranted: boolean) {
  void catchAndLog(() => marketing.pushPermissionResponse(isGranted));
  const { loggedInUser, isNotificationEnabled } = preferences();
  if (!loggedInUser.userId || isGranted === isNotificationEnabled) return;
  store.dispatch(setNotificationDeniedPermission(isGranted));
  postPermissionRequest(isGranted).catch(() => {
    // The user doesn't wait for this request.
  });
}

const mayShow = async () =>
  (await permissions.request(['POST_NOTIFICATIONS'])).every(answer => answer === 'granted');

/** Reads the permission again, since it can be changed in the phone's settings. */
export async function checkNotifications() {
  const { isNeeded, isGranted } = permissions.notifications;
  if (isNeeded) noteNotifications(await isGranted());
}

/** Asks the person whether the phone may show our messages. */
export async function askForNotifications() {
  const isGranted = await mayShow();
  store.dispatch(setIsNotificationPermissionAsked(true));
  noteNotifications(isGranted);
  return isGranted;
}

/** Asks without being told to, and only once. Later the user can change it in the settings. */
export async function askForNotificationsOnce() {
  if (device.platform === 'ios') {
    void catchAndLog(() => marketing.registerForPush());
    // An iPhone shows no message without this permission. The system asks for it only once.
    await mayShow();
    return;
  }
  if (!permissions.notifications.isNeeded || preferences().isNotificationPermissionAsked) return;
  if (await askForNotifications()) push.requestToken();
}
