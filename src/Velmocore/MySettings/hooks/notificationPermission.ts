import { PermissionsAndroid, Platform } from 'react-native';

/** The phone's permission to show notifications, as far as an application has to ask for it. */
export const notificationPermission = {
  /** From Android 13 on. */
  isNeeded: Platform.OS === 'android' && Platform.Version >= 33,
  /** Looks without asking the person. */
  isGranted: () => PermissionsAndroid.check('android.permission.POST_NOTIFICATIONS'),
};
