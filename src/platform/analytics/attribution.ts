import { received } from './received';

export interface AttributionEvent {
  token: string;
  callbackParameters: Record<string, unknown>;
  partnerParameters: Record<string, unknown>;
  revenue?: { amount: number; currency: string };
}

export interface Attribution {
  trackEvent(event: AttributionEvent): void;
  setPushToken(token: string): void;
  /** Tells the service by which link the application was opened. */
  processDeeplink(link: string): void;
  /** The address behind one of its short links; empty when it knows none. */
  resolveDeepLink(link: string): Promise<string>;
}

/** Adjust. Its SDK plugs in here, operation by operation; without it nothing leaves the device. */
export const attribution = received<Attribution>('attribution', {
  trackEvent() {},
  setPushToken() {},
  processDeeplink() {},
  resolveDeepLink: async () => '',
});
