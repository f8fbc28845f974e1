/*
 * Compares the pharmacy event tables with the names in `moeEvents`.
 */
import * as pharmacyEvents from '@/base/analytics/names/pharmacyEvents';
import { moeEvents } from './moeEvents';

test('each pharmacy event for the marketing service has exactly the text that the service expects', () => {
  // Keys unknown to `moeEvents` pass; for the others, the text must match including case.
  const missed = Object.values(pharmacyEvents)
    .flatMap(table => Object.entries<string>(table))
    .filter(([key, text]) => moeEvents.has(key.toLowerCase()) && !moeEvents.has(text));
  expect(missed).toEqual([]);
});
