import type { PermissionAnswer } from '@/platform/permissions/types';

// The browser asks by itself when a page reaches for the camera.
export const cameraState = async (): Promise<PermissionAnswer> => 'granted';
