/*
 * Checks the order and the selection of a booking's visits. A visit counts as ahead only until its
 * day ends in UTC by `serverNow()`, so the cases need a clock before 19 January 2026.
 */
import type { HomeVisit } from '../data/bookingRecord';
import { visitsAhead } from './visitsAhead';

const visit = (day: string, schedule: string, status = 'BOOKED') =>
  ({ serviceDateTime: `2026-01-${day}`, schedule, status }) as HomeVisit;
/**
 * The night opens its day: `blood` sorts by "2026-01-18 0", before `nurse` with "2026-01-18 3".
 */
const [therapist, nurse, blood] = [visit('21', 'MORNING'), visit('18', 'EVENING'), visit('18', 'NIGHT')];
const [started, over] = [visit('18', 'EVENING', 'STARTED'), visit('21', 'MORNING', 'COMPLETED')];

test.each([
  ['the earliest day first', [therapist, nurse], [nurse, therapist]],
  ['the earliest part of a day first', [nurse, blood], [blood, nurse]],
  ['without those that are over', [therapist, { ...nurse, status: 'COMPLETED' }], [therapist]],
  ['with the one that is underway', [therapist, started], [started, therapist]],
  [
    'all when all are over',
    [over, { ...nurse, status: 'CANCELLED' }],
    [{ ...nurse, status: 'CANCELLED' }, over],
  ],
])('the visits ahead are %s', (_, consignments, ahead) => {
  expect(visitsAhead({ bookingId: '1', consignments })).toEqual(ahead);
});
