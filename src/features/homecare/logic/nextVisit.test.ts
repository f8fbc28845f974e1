import type { Consignment } from '../data/bookingRecord';
import { nextVisit } from './nextVisit';

const visit = (day: string, schedule: string, status = 'BOOKED') =>
  ({ serviceDateTime: `2026-01-${day}`, schedule, status }) as Consignment;
const [therapist, nurse, blood] = [visit('21', 'MORNING'), visit('18', 'EVENING'), visit('18', 'NIGHT')];

test.each([
  ['the earliest day', [therapist, nurse], nurse],
  ['the earliest part of a day', [nurse, blood], blood],
  ['what is still to come', [therapist, { ...nurse, status: 'COMPLETED' }], therapist],
])('the next visit is %s', (_, consignments, next) => {
  expect(nextVisit({ bookingId: '1', consignments })).toBe(next);
});
