import { forService } from '@/platform/analytics/mayLeave';
import { sessionRecording } from '@/platform/analytics/sessionRecording';
import type { AnalyticsEventParams } from './params';

const asText = (value: unknown) =>
  // Inside a text nobody can tell the fields any more that mustn't go there.
  typeof value === 'string' ? value : JSON.stringify(forService('sessionRecording', value));

/** The parameters as session recording takes them: texts only. */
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

/** Ends the running recording and begins another one, for a new user when told so. */
export const startNewSessionAndUser = (forNewUser: boolean) => sessionRecording.openNewSession(forNewUser);
