import { createAnalyticsService } from './createAnalyticsService';

export interface SocialEvents {
  logEvent(name: string, parameters: Record<string, unknown> | undefined, valueToSum: number): void;
}

/** Facebook App Events. Connect its SDK here. Until then, nothing leaves the device. */
export const socialEvents = createAnalyticsService<SocialEvents>('socialEvents', {
  logEvent() {},
});
