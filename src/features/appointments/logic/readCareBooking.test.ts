import type { Appointment } from 'fhir/r4';
import { startApplication } from '../../../../testing/application';
import { readCareBooking } from './readCareBooking';

beforeAll(startApplication);

test.each([
  ['in the morning', '2026-01-16T02:00:00Z', '2026-01-16T07:00:00Z', []],
  ['at night', '2026-01-15T20:00:00Z', '2026-01-16T01:00:00Z', ['Night from Thursday to Friday']],
])('a visit at home %s says when to expect it', (_, start, end, night) => {
  const visit: Appointment = { resourceType: 'Appointment', status: 'booked', participant: [], start, end };
  const { timeTexts } = readCareBooking(visit);
  expect([timeTexts[0], timeTexts.slice(2)]).toEqual(['16 Jan 2026', night]);
});
