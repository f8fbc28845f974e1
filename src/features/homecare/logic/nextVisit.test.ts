import type { Consignment } from '../data/bookingRecord';
import { nextVisit } from './nextVisit';

const visit = (day: string, schedule: string, status = 'BOOKED') =>
  ({ serviceDateTime: `2026-01-${day}`, schedule, status }) as Consignment;
const [therapist, nurse, blood] = [visit('21', 'MORNING'), visit('18', 'EVENING'), visit('18', 'NIGHT')];
const [started, over] = [visit('18', 'EVENING', 'STARTED'), visit('21', 'MORNING', 'COMPLETED')];

test.each([
  ['the earliest day', [therapist, nurse], nurse],
  ['the earliest part of a day', [nurse, blood], blood],
  ['what is still to come', [therapist, { ...nurse, status: 'COMPLETED' }], therapist],
  ['the one that is underway', [therapist, started], started],
  ['the last one when all are over', [over, { ...nurse, status: 'CANCELLED' }], over],
])('the next visit is %s', (_, consignments, next) => {
  expect(nextVisit({ bookingId: '1', consignments })).toBe(next);
});
