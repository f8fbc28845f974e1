import { processValues } from '@/base/store/singletons/processValues';
import { forgetRecordedEvents, recordedEvents } from '@/platform/analytics/createAnalyticsService';
import { replaceStore } from './replaceStore';

/** Fields that every event has. */
const commonFields = ['selected_country', 'content_language'];

/** Runs `act` and returns the events that app analytics receive: their names, and their fields in order. */
export function captureEvents(act: () => unknown): [name: string, fields: [string, unknown][]][] {
  const state = { userReducer: { storedCountryCode: 'AE' }, epharmacy: {} };
  replaceStore(state);
  Object.assign(processValues, { countryCode: 'AE', languageCode: 'en' });
  forgetRecordedEvents();
  act();
  return recordedEvents('appAnalytics').map(({ args }) => [
    args[0] as string,
    Object.entries(args[1] as object).filter(([name]) => !commonFields.includes(name)),
  ]);
}

/** A case for a table of events: an action, the event that it sends, and its fields in order. */
export type EventCase = [act: () => unknown, event: string, fields: Record<string, unknown>];

/** Defines a test for each case. */
export const checkEvents = (cases: Record<string, EventCase>) =>
  it.each(Object.entries(cases))('%s', (_, [act, event, fields]) =>
    expect(captureEvents(act)).toEqual([[event, Object.entries(fields)]]),
  );
