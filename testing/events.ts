import { holdState } from './held';
import { processValues } from '@/base/store/singletons/processValues';
import { forgetRecordedEvents, recordedEvents } from '@/platform/analytics/received';

/** What the reports of a market and a language have in common. */
const inEveryEvent = ['selected_country', 'content_language'];

/** The events that reach app analytics while this runs: each one's name, and its fields in their order. */
export function eventsOf(act: () => unknown): [name: string, fields: [string, unknown][]][] {
  const state = { userReducer: { storedCountryCode: 'AE' }, epharmacy: {} };
  holdState(state);
  Object.assign(processValues, { countryCode: 'AE', languageCode: 'en' });
  forgetRecordedEvents();
  act();
  return recordedEvents('appAnalytics').map(({ given }) => [
    given[0] as string,
    Object.entries(given[1] as object).filter(([name]) => !inEveryEvent.includes(name)),
  ]);
}

/** A line of a feature's table: what is done, the event that it sends, and the fields that this carries, in order. */
export type EventCase = [act: () => unknown, event: string, fields: Record<string, unknown>];

/** One test for each line, by its name. */
export const checkEvents = (cases: Record<string, EventCase>) =>
  it.each(Object.entries(cases))('%s', (_, [act, event, fields]) =>
    expect(eventsOf(act)).toEqual([[event, Object.entries(fields)]]),
  );
