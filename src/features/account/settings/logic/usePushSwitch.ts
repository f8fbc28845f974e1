/*
 * Shows the stored state of the push permission as a switch and handles a press on it. A press
 * asks for the permission and, if the app can't bring about the change itself, opens a dialog that
 * leads to the phone's settings.
 */
import { useSelector } from 'react-redux';
import { ALERT_NATIVE } from '@/base/constants/app';
import { useOnVisible } from '@/base/navigation/useOnVisible';
import { openDialog } from '@/base/store/slices/commonUI';
import type { RootState } from '@/base/store/state';
import { store } from '@/base/store/store';
import { getLocalizedText, type TextKey } from '@/base/texts/text';
import { askForNotifications, checkNotifications } from '@/features/person/shared/notifications';
import { permissions } from '@/platform/permissions';
import { useMutation } from '@/server/network/useMutation';

const isEnabled = ({ userReducer }: RootState) => userReducer.isNotificationEnabled;

/** The app can't change this permission, so a dialog leads to the phone's settings. */
const offerPhoneSettings = (title: TextKey, message: TextKey) =>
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
  // Read this before asking, since the request may change the stored flag. Off and then granted
  // means the press has worked, so no dialog opens. On and still granted means that the user wants
  // to turn it off, which needs the phone's settings.
  const wasEnabled = isEnabled(store.getState());
  const isGranted = await askForNotifications();
  if (!isGranted) offerPhoneSettings('MyOrderDetails.permissionDenied', 'MyOrderDetails.notifyPermission');
  else if (wasEnabled)
    offerPhoneSettings('MyOrderDetails.permissionEnabled', 'MyOrderDetails.notificationPermission');
}

/** The switch for push messages on this phone. Hidden on phones that need no permission for them. */
export function usePushSwitch() {
  const isOn = useSelector(isEnabled);
  useOnVisible(checkNotifications);
  const { mutateAsync, isPending } = useMutation(changePermission);
  return { isShown: permissions.notifications.isNeeded, isOn, isPending, change: () => void mutateAsync() };
}
