import type { Consignment, HomecareBooking } from '../data/bookingRecord';
import { isOver } from './homecareVisits';

/** The parts of a day, as they come. */
const parts = ['NIGHT', 'MORNING', 'AFTERNOON', 'EVENING'];

const whenOf = ({ serviceDateTime, schedule }: Consignment) =>
  `${serviceDateTime?.slice(0, 10)} ${parts.indexOf(schedule ?? '')}`;

/** The visit of a booking that is underway or comes next, whatever was booked first. If all are over, the last one. */
export function nextVisit({ consignments = [] }: HomecareBooking): Consignment | undefined {
  const byDate = [...consignments].sort((one, other) => whenOf(one).localeCompare(whenOf(other)));
  return byDate.find(({ status }) => !isOver(status)) ?? byDate.at(-1);
}

/** How many sessions of a package are paid beyond the visits that are booked. They are arranged by telephone. */
export const sessionsLeft = ({ consignments = [] }: HomecareBooking) =>
  consignments.reduce((sum, { sessions = 1 }) => sum + Math.max(sessions - 1, 0), 0);

/** The number of these sessions once all booked visits are over, else 0. */
export const sessionsToArrange = (booking: HomecareBooking) =>
  booking.status?.toUpperCase() === 'BOOKED' && isOver(nextVisit(booking)?.status)
    ? sessionsLeft(booking)
    : 0;
