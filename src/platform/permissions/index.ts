import {
  getCameraPermissionsAsync,
  requestCameraPermissionsAsync,
  requestMediaLibraryPermissionsAsync,
  type PermissionResponse,
} from 'expo-image-picker';
import { requestPermissionsAsync } from 'expo-notifications';
import { Linking, PermissionsAndroid, Platform, type Permission as AndroidPermission } from 'react-native';
import type { Permission, PermissionAnswer, Permissions } from './types';

const androidAnswers = { granted: 'granted', denied: 'denied', never_ask_again: 'blocked' } as const;

async function requestOnAndroid(permissions: readonly Permission[]): Promise<PermissionAnswer[]> {
  const names = permissions.map(name => `android.permission.${name}` as AndroidPermission);
  const answers = await PermissionsAndroid.requestMultiple(names);
  return names.map(name => androidAnswers[answers[name]]);
}

const iosRequests: Record<Permission, () => Promise<PermissionResponse>> = {
  CAMERA: requestCameraPermissionsAsync,
  PHOTO_LIBRARY: () => requestMediaLibraryPermissionsAsync(),
  POST_NOTIFICATIONS: () => requestPermissionsAsync(),
  RECORD_AUDIO: async () => (await import('expo-audio')).requestRecordingPermissionsAsync(),
};

function toAnswer(state: PermissionResponse): PermissionAnswer {
  if (state.granted) return 'granted';
  return state.canAskAgain ? 'denied' : 'blocked';
}

// If the user shares only some photos, this counts as granted, since the system's picker offers these photos.
async function requestOnIOS(permission: Permission): Promise<PermissionAnswer> {
  return toAnswer(await iosRequests[permission]());
}

async function requestOneByOne(permissions: readonly Permission[]) {
  const answers: PermissionAnswer[] = [];
  for (const permission of permissions) answers.push(await requestOnIOS(permission));
  return answers;
}

export const permissions: Permissions = {
  notifications: {
    isNeeded: Platform.OS === 'android' && Platform.Version >= 33,
    isGranted: () => PermissionsAndroid.check('android.permission.POST_NOTIFICATIONS'),
  },
  camera: async () => toAnswer(await getCameraPermissionsAsync()),
  request: Platform.OS === 'android' ? requestOnAndroid : requestOneByOne,
  openSettings: () => Linking.openSettings(),
};
