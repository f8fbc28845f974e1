export interface AttributionEvent {
  token: string;
  callbackParameters: Record<string, unknown>;
  partnerParameters: Record<string, unknown>;
  revenue?: { amount: number; currency: string };
}

export interface Attribution {
  /** Starts the service. All other operations do nothing before that. */
  start(): void;
  trackEvent(event: AttributionEvent): void;
  setPushToken(token: string): void;
  /** Tells the service which link has opened the app. */
  processDeeplink(link: string): void;
  /**
   * Resolves to the URL behind one of the service's short links; "" if the service doesn't know the link. Without a
   * network this can take forever.
   */
  resolveDeepLink(link: string): Promise<string>;
}
