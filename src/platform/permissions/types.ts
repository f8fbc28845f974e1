/** The permissions that the app requests. Access to photos is only requested on iPhones. */
export type Permission = 'CAMERA' | 'PHOTO_LIBRARY' | 'POST_NOTIFICATIONS' | 'RECORD_AUDIO';

/** With "blocked", the system no longer asks the user. Only the system's settings can change this. */
export type PermissionAnswer = 'granted' | 'denied' | 'blocked';

export interface Permissions {
  /** The permission to show notifications, which the app only checks on Android, from version 13 on. */
  notifications: {
    isNeeded: boolean;
    /** Checks the permission without asking the user. */
    isGranted: () => Promise<boolean>;
  };
  /** Checks the permission for the camera without asking the user. */
  camera: () => Promise<PermissionAnswer>;
  /** Requests several permissions. The answers have the same order. */
  request: (permissions: readonly Permission[]) => Promise<PermissionAnswer[]>;
  /** Opens the app's page in the system's settings. */
  openSettings: () => Promise<void>;
}
