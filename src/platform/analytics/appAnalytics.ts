import { settings } from '@/platform/settings';
import { received } from './received';

export interface AppAnalytics {
  setCollectionEnabled(enabled: boolean): Promise<void>;
  logEvent(name: string, parameters: Record<string, unknown>): Promise<void>;
  setUserId(id: string): Promise<void>;
  setUserProperties(properties: Record<string, string | undefined>): Promise<void>;
}

/** The identifier of the application in the service. */
export const appAnalyticsId = settings.appAnalyticsId ?? '';

/** Firebase Analytics. Its SDK plugs in here, operation by operation; without it nothing leaves the device. */
export const appAnalytics = received<AppAnalytics>('appAnalytics', {
  async setCollectionEnabled() {},
  async logEvent() {},
  async setUserId() {},
  async setUserProperties() {},
});
