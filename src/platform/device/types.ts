export interface Device {
  /** The same for every run of this installation. */
  id: () => Promise<string>;
  platform: 'android' | 'ios';
  version: string;
  buildNumber: string;
}
