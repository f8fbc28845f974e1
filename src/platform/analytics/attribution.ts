import { createAnalyticsService } from './createAnalyticsService';

export interface AttributionEvent {
  token: string;
  callbackParameters: Record<string, unknown>;
  partnerParameters: Record<string, unknown>;
  revenue?: { amount: number; currency: string };
}

export interface Attribution {
  trackEvent(event: AttributionEvent): void;
  setPushToken(token: string): void;
  /** Tells the service which link has opened the app. */
  processDeeplink(link: string): void;
  /** Resolves to the URL behind one of the service's short links; "" if the service doesn't know the link. */
  resolveDeepLink(link: string): Promise<string>;
}

/** Adjust. Connect its SDK here, operation by operation. Until then, nothing leaves the device. */
export const attribution = createAnalyticsService<Attribution>('attribution', {
  trackEvent() {},
  setPushToken() {},
  processDeeplink() {},
  resolveDeepLink: async () => '',
});
