import type { Consignment, HomecareBooking } from '../data/bookingRecord';
import { isOver } from './homecareVisits';

/** The parts of a day, as they come. */
const parts = ['NIGHT', 'MORNING', 'AFTERNOON', 'EVENING'];

const whenOf = ({ serviceDateTime, schedule }: Consignment) =>
  `${serviceDateTime?.slice(0, 10)} ${parts.indexOf(schedule ?? '')}`;

/** The visits of a booking that are underway or to come, the next one first. If all are over, all of them. */
export function visitsAhead({ consignments = [] }: HomecareBooking): Consignment[] {
  const byTime = [...consignments].sort((one, other) => whenOf(one).localeCompare(whenOf(other)));
  const ahead = byTime.filter(({ status }) => !isOver(status));
  return ahead.length ? ahead : byTime;
}

/** How many sessions of a package are paid beyond the visits that are booked. They are arranged by telephone. */
export const sessionsLeft = ({ consignments = [] }: HomecareBooking) =>
  consignments.reduce((sum, { sessions = 1 }) => sum + Math.max(sessions - 1, 0), 0);

/** The number of these sessions once all booked visits are over, else 0. */
export const sessionsToArrange = (booking: HomecareBooking) =>
  booking.status?.toUpperCase() === 'BOOKED' && isOver(visitsAhead(booking)[0]?.status)
    ? sessionsLeft(booking)
    : 0;
