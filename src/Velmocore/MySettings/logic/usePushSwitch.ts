/*
 * Ties a switch for push messages to the phone's permission and to the server. Both the check
 * given to useWhenSeen and a press end in takeNote, which compares the phone's answer with the
 * flag in the store and goes on to the store and the server only when they differ. The switch
 * shows that flag, so a press doesn't turn it directly.
 */
import { useSelector } from 'react-redux';
import { useAct } from '@/App/network/useAct';
import { ask } from '@/App/network/wrapper';
import { store } from '@/App/store/handle';
import { openDialog } from '@/App/store/slices/commonUI';
import { userPreferencesCreators } from '@/App/store/slices/userPreferences';
import type { RootState } from '@/App/store/state';
import { guarded } from '@/common/analytics/guard';
import { ALERT_NATIVE } from '@/common/constants/app';
import { checkMultiplePermissions } from '@/common/helpers/permissions';
import { getLocalizedText, type TextKey } from '@/common/texts/text';
import { marketing } from '@/platform/analytics/marketing';
import { device } from '@/platform/device';
import { permissions } from '@/platform/permissions';
import { postNotificationData } from '../data/pushPermission';
import { useWhenSeen } from './useWhenSeen';

const { setNotificationDeniedPermission, setIsNotificationPermissionAsked } = userPreferencesCreators;
const isEnabled = ({ userReducer }: RootState) => userReducer.isNotificationEnabled;

async function postPermissionRequest(isNotificationsAllowed: boolean) {
  const { primaryUserId: userId, mobileNumber } = store.getState().userReducer.loggedInUser;
  const { platform } = device;
  const deviceId = await device.id();
  await ask(postNotificationData, {
    params: { isNotificationsAllowed, platform, deviceId, userId, mobileNumber },
  });
}

/** Takes note of what the phone allows. The server hears of each change once. */
function takeNote(isGranted: boolean) {
  void guarded(() => marketing.pushPermissionResponse(isGranted));
  // Marketing has already been told, so it hears an unchanged answer too. An unchanged answer goes
  // no further than this.
  if (isGranted === isEnabled(store.getState())) return;
  store.dispatch(setNotificationDeniedPermission(isGranted));
  postPermissionRequest(isGranted).catch(() => {
    // Nobody waits for it.
  });
}

async function getCheck() {
  const { isNeeded, isGranted } = permissions.notifications;
  if (isNeeded) takeNote(await isGranted());
}

/** What the application can't change, the phone's own settings can. */
const pointToSettings = (title: TextKey, message: TextKey) =>
  store.dispatch(
    openDialog({
      type: ALERT_NATIVE,
      title: getLocalizedText(title),
      message: getLocalizedText(message),
      rejectBtnText: getLocalizedText('Button.cancel'),
      acceptBtnText: getLocalizedText('Services.goToSettings'),
      onAcceptClick: () => void permissions.openSettings(),
      dissmissOnOverlay: false,
    }),
  );

async function changePermission() {
  // Has to be read before takeNote, which may change the flag. Read later, a permission granted
  // just now would look like one that was there before.
  const wasEnabled = isEnabled(store.getState());
  const isGranted = await checkMultiplePermissions(['POST_NOTIFICATIONS']);
  store.dispatch(setIsNotificationPermissionAsked(true));
  takeNote(isGranted);
  // A refusal opens the first dialog. A grant where the flag was already true opens the second, as
  // that press could only mean switching off. Going from off to granted opens neither.
  if (!isGranted) pointToSettings('MyOrderDetails.permissionDenied', 'MyOrderDetails.notifyPermission');
  else if (wasEnabled)
    pointToSettings('MyOrderDetails.permissionEnabled', 'MyOrderDetails.notificationPermission');
}

/** The push messages of this phone. Where it asks for no permission there is nothing to switch. */
export function usePushSwitch() {
  const isOn = useSelector(isEnabled);
  useWhenSeen(getCheck);
  const { run, isActing } = useAct(changePermission);
  return { isShown: permissions.notifications.isNeeded, isOn, isActing, change: () => void run() };
}
