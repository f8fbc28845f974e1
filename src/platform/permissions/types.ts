/** What the person is asked for. Photos are only asked for on an iPhone. */
export type Permission = 'CAMERA' | 'PHOTO_LIBRARY' | 'POST_NOTIFICATIONS';

/** Blocked: the system no longer asks, only its settings can change it. */
export type PermissionAnswer = 'granted' | 'denied' | 'blocked';

export interface Permissions {
  /** Showing notifications as a permission that the application keeps an eye on: on Android, from 13 on. */
  notifications: {
    isNeeded: boolean;
    /** Looks without asking the person. */
    isGranted: () => Promise<boolean>;
  };
  /** Whether the camera may be used, without asking the person. */
  camera: () => Promise<PermissionAnswer>;
  /** Asks for all at once; the answers stand in the order of the question. */
  request: (permissions: readonly Permission[]) => Promise<PermissionAnswer[]>;
  /** The application's page in the system's settings. */
  openSettings: () => Promise<void>;
}
