import { replaceStore } from './held';
import { processValues } from '@/base/store/singletons/processValues';
import { forgetRecordedEvents, recordedEvents } from '@/platform/analytics/received';

/** Fields that every event has. */
const inEveryEvent = ['selected_country', 'content_language'];

/** Runs `act` and returns the events that app analytics get: names, and fields in order. */
export function eventsOf(act: () => unknown): [name: string, fields: [string, unknown][]][] {
  const state = { userReducer: { storedCountryCode: 'AE' }, epharmacy: {} };
  replaceStore(state);
  Object.assign(processValues, { countryCode: 'AE', languageCode: 'en' });
  forgetRecordedEvents();
  act();
  return recordedEvents('appAnalytics').map(({ given }) => [
    given[0] as string,
    Object.entries(given[1] as object).filter(([name]) => !inEveryEvent.includes(name)),
  ]);
}

/** A case for a table of events: an action, the event that it sends, and its fields in order. */
export type EventCase = [act: () => unknown, event: string, fields: Record<string, unknown>];

/** Makes a test of each case. */
export const checkEvents = (cases: Record<string, EventCase>) =>
  it.each(Object.entries(cases))('%s', (_, [act, event, fields]) =>
    expect(eventsOf(act)).toEqual([[event, Object.entries(fields)]]),
  );
