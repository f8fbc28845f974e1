import { ask } from '@/server/network/wrapper';
import { store } from '@/base/store/handle';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { guarded } from '@/base/analytics/guard';
import { holderId } from '@/base/store/patient';
import { marketing } from '@/platform/analytics/marketing';
import { device } from '@/platform/device';
import { permissions } from '@/platform/permissions';
import { push } from '@/platform/push';
import { postNotificationData } from '../data/pushPermission';

const { setNotificationDeniedPermission, setIsNotificationPermissionAsked } = userPreferencesCreators;
const preferences = () => store.getState().userReducer;

async function postPermissionRequest(isNotificationsAllowed: boolean) {
  const userId = holderId(store.getState());
  const { mobileNumber } = preferences().loggedInUser;
  const { platform } = device;
  const deviceId = await device.id();
  await ask(postNotificationData, {
    params: { isNotificationsAllowed, platform, deviceId, userId, mobileNumber },
  });
}

/** Takes note of what the phone allows. The server hears of each change once, and of people, not of guests. */
function noteNotifications(isGranted: boolean) {
  void guarded(() => marketing.pushPermissionResponse(isGranted));
  const { loggedInUser, isNotificationEnabled } = preferences();
  if (!loggedInUser.userId || isGranted === isNotificationEnabled) return;
  store.dispatch(setNotificationDeniedPermission(isGranted));
  postPermissionRequest(isGranted).catch(() => {
    // Nobody waits for it.
  });
}

const mayShow = async () =>
  (await permissions.request(['POST_NOTIFICATIONS'])).every(answer => answer === 'granted');

/** It can have changed in the phone's own settings. */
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

/** Asks by itself, but only once. After that the settings are the place for it. */
export async function askForNotificationsOnce() {
  if (device.platform === 'ios') {
    void guarded(() => marketing.registerForPush());
    // An iPhone shows no message before, and by itself asks its owner only once.
    await mayShow();
    return;
  }
  if (!permissions.notifications.isNeeded || preferences().isNotificationPermissionAsked) return;
  if (await askForNotifications()) push.requestToken();
}
