import type { Appointment } from 'fhir/r4';
import { startApplication } from '../../../../testing/application';
import { readCareBooking } from './readCareBooking';

beforeAll(startApplication);

test.each([
  ['in the morning', '2026-01-16T02:00:00Z', '2026-01-16T07:00:00Z', ['6:00 AM – 11:00 AM']],
  ['without an end', '2026-01-16T02:00:00Z', undefined, ['6:00 AM']],
  [
    'at night',
    '2026-01-15T20:00:00Z',
    '2026-01-16T01:00:00Z',
    ['12:00 AM – 5:00 AM\nNight from Thursday to Friday'],
  ],
])('a visit at home %s says when to expect it', (_, start, end, times) => {
  const visit: Appointment = { resourceType: 'Appointment', status: 'booked', participant: [], start, end };
  const { timeTexts } = readCareBooking(visit);
  expect(timeTexts).toEqual(['16 Jan 2026', ...times]);
});
