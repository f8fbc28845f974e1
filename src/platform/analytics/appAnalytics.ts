import { settings } from '@/platform/settings';
import { createAnalyticsService } from './createAnalyticsService';

export interface AppAnalytics {
  setCollectionEnabled(enabled: boolean): Promise<void>;
  logEvent(name: string, parameters: Record<string, unknown>): Promise<void>;
  setUserId(id: string): Promise<void>;
  setUserProperties(properties: Record<string, string | undefined>): Promise<void>;
}

/** The app's id in the service. */
export const appAnalyticsId = settings.appAnalyticsId ?? '';

/** Firebase Analytics. Its SDK isn't connected (`docs/add-an-outside-facility.md` says why), so nothing leaves the device. */
export const appAnalytics = createAnalyticsService<AppAnalytics>('appAnalytics', {
  async setCollectionEnabled() {},
  async logEvent() {},
  async setUserId() {},
  async setUserProperties() {},
});
