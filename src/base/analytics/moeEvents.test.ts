import * as pharmacyEvents from '@/base/analytics/names/pharmacyEvents';
import { moeEvents } from './moeEvents';

test('an event that the marketing service knows has the text it knows', () => {
  const missed = Object.values(pharmacyEvents)
    .flatMap(table => Object.entries<string>(table))
    .filter(([key, text]) => moeEvents.has(key.toLowerCase()) && !moeEvents.has(text));
  expect(missed).toEqual([]);
});
