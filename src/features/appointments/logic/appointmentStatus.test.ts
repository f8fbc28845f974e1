/*
 * Checks the list's report name: a missing tab or filter gives the plain name, and "All" adds
 * nothing.
 */
import { getApptListingScreenName } from './appointmentStatus';

test.each([
  [undefined, undefined, 'appointments'],
  ['All', undefined, 'appointments'],
  ['All', 'Upcoming', 'appointments upcoming'],
  ['Video', 'Past', 'appointments past video'],
])('the appointments of tab %s and filter %s', (tab, filter, name) =>
  expect(getApptListingScreenName(tab, filter)).toBe(name),
);
