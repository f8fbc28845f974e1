import { createAnalyticsService } from './createAnalyticsService';

export interface MarketingProperties {
  attributes: Record<string, unknown>;
  dateAttributes: Record<string, Date>;
  /** The event doesn't count as using the app. */
  nonInteractive: boolean;
}

export interface Marketing {
  trackEvent(name: string, properties?: MarketingProperties): void;
  setUserUniqueID(id: string): void;
  setUserGender(gender: string): void;
  setUserAttribute(name: string, value: unknown): void;
  logout(): void;
  registerForPush(): void;
  /** Tells the service whether the user allows notifications. On Android, the service can't find this out by itself. */
  pushPermissionResponse(granted: boolean): void;
}

/** MoEngage. Its SDK isn't connected (`docs/add-an-outside-facility.md` says why), so nothing leaves the device. */
export const marketing = createAnalyticsService<Marketing>('marketing', {
  trackEvent() {},
  setUserUniqueID() {},
  setUserGender() {},
  setUserAttribute() {},
  logout() {},
  registerForPush() {},
  pushPermissionResponse() {},
});
