import { sessionRecording } from '@/platform/analytics/sessionRecording';
import type { AnalyticsEventParams } from './params';

const asText = (value: unknown) => (typeof value === 'string' ? value : JSON.stringify(value));

/** Turns all parameters into texts, since session recording takes nothing else. */
export function objectToSmartlookProperties(params: AnalyticsEventParams = {}) {
  try {
    const properties: Record<string, string> = {};
    for (const [name, value] of Object.entries(params))
      if (value !== undefined) properties[name] = asText(value);
    return properties;
  } catch (error) {
    console.log('smartlook error throw :::::', error);
    return undefined;
  }
}

/** Ends the current recording and starts another one, for a new user if `forNewUser` is set. */
export const startNewSessionAndUser = (forNewUser: boolean) => sessionRecording.openNewSession(forNewUser);
