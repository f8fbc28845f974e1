import { received } from './received';

export interface MarketingProperties {
  attributes: Record<string, unknown>;
  dateAttributes: Record<string, Date>;
  /** The event doesn't count as use of the application. */
  nonInteractive: boolean;
}

export interface Marketing {
  trackEvent(name: string, properties?: MarketingProperties): void;
  setUserUniqueID(id: string): void;
  setUserGender(gender: string): void;
  setUserAttribute(name: string, value: unknown): void;
  logout(): void;
  registerForPush(): void;
  /** Whether the user allows notifications; for Android, where the service can't find out. */
  pushPermissionResponse(granted: boolean): void;
}

/** MoEngage. Its SDK plugs in here, operation by operation; without it nothing leaves the device. */
export const marketing = received<Marketing>('marketing', {
  trackEvent() {},
  setUserUniqueID() {},
  setUserGender() {},
  setUserAttribute() {},
  logout() {},
  registerForPush() {},
  pushPermissionResponse() {},
});
