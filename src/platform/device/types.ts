export interface Device {
  /** An id that stays the same until the app is uninstalled. */
  id: () => Promise<string>;
  platform: 'android' | 'ios';
  version: string;
  buildNumber: string;
}
