import * as Application from 'expo-application';
import { Platform } from 'react-native';
import type { Device } from './types';

export const device: Device = {
  id: async () =>
    (Platform.OS === 'ios' ? await Application.getIosIdForVendorAsync() : Application.getAndroidId()) ?? '',
  platform: Platform.OS === 'ios' ? 'ios' : 'android',
  version: Application.nativeApplicationVersion ?? '',
  buildNumber: Application.nativeBuildVersion ?? '',
};
