import type { HomeVisit, HomecareBooking } from '../data/bookingRecord';
import { isOver } from './homecareVisits';

/** The parts of a day in their order. */
const parts = ['NIGHT', 'MORNING', 'AFTERNOON', 'EVENING'];

const sortKeyOf = ({ serviceDateTime, schedule }: HomeVisit) =>
  `${serviceDateTime?.slice(0, 10)} ${parts.indexOf(schedule ?? '')}`;

/** The visits of a booking that are underway or upcoming, the next one first. If all visits are over, all of them. */
export function visitsAhead({ consignments = [] }: HomecareBooking): HomeVisit[] {
  const byTime = [...consignments].sort((a, b) => sortKeyOf(a).localeCompare(sortKeyOf(b)));
  const ahead = byTime.filter(({ status }) => !isOver(status));
  return ahead.length ? ahead : byTime;
}

/** The number of paid sessions of packages for which no visit is booked yet. They are arranged by phone. */
export const sessionsLeft = ({ consignments = [] }: HomecareBooking) =>
  consignments.reduce((sum, { sessions = 1 }) => sum + Math.max(sessions - 1, 0), 0);

/** The number of these sessions once all booked visits are over, else 0. */
export const sessionsToArrange = (booking: HomecareBooking) =>
  booking.status?.toUpperCase() === 'BOOKED' && isOver(visitsAhead(booking)[0]?.status)
    ? sessionsLeft(booking)
    : 0;
