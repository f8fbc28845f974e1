import type { Permissions } from './types';

// The browser asks by itself when a page reaches for something.
export const permissions: Permissions = {
  notifications: { isNeeded: false, isGranted: async () => false },
  camera: async () => 'granted',
  request: async asked => asked.map(() => 'granted'),
  openSettings: async () => {},
};
