import { getCameraPermissionsAsync } from 'expo-image-picker';
import type { PermissionAnswer } from '@/platform/permissions/types';

/** Whether the camera may be used as it stands, without asking the person. */
export async function cameraState(): Promise<PermissionAnswer> {
  const { granted, canAskAgain } = await getCameraPermissionsAsync();
  if (granted) return 'granted';
  return canAskAgain ? 'denied' : 'blocked';
}
