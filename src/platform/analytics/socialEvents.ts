import { received } from './received';

export interface SocialEvents {
  logEvent(name: string, parameters: Record<string, unknown> | undefined, valueToSum: number): void;
}

/** Facebook App Events. Its SDK plugs in here; without it nothing leaves the device. */
export const socialEvents = received<SocialEvents>('socialEvents', {
  logEvent() {},
});
