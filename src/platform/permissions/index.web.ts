import type { Permissions } from './types';

// The browser asks the user itself when the app first needs something.
export const permissions: Permissions = {
  notifications: { isNeeded: false, isGranted: async () => false },
  camera: async () => 'granted',
  request: async requested => requested.map(() => 'granted'),
  openSettings: async () => {},
};
