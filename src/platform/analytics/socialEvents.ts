import { createAnalyticsService } from './createAnalyticsService';

export interface SocialEvents {
  logEvent(name: string, parameters: Record<string, unknown> | undefined, valueToSum: number): void;
}

/** Facebook App Events. Its SDK isn't connected (`docs/add-an-outside-facility.md` says why), so nothing leaves the device. */
export const socialEvents = createAnalyticsService<SocialEvents>('socialEvents', {
  logEvent() {},
});
