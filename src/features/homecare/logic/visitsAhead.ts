import { serverNow } from '@/server/network/clock';
import type { HomeVisit, HomecareBooking } from '../data/bookingRecord';
import { isOver } from './homecareVisits';

const DAY_MS = 24 * 60 * 60_000;

/** The parts of a day in their order. */
const parts = ['NIGHT', 'MORNING', 'AFTERNOON', 'EVENING'];

const sortKeyOf = ({ serviceDateTime, schedule }: HomeVisit) =>
  `${serviceDateTime?.slice(0, 10)} ${parts.indexOf(schedule ?? '')}`;

const sortByTime = <Visit extends HomeVisit>(visits: readonly Visit[]) =>
  [...visits].sort((a, b) => sortKeyOf(a).localeCompare(sortKeyOf(b)));

/** Whether a visit may still take place: the service doesn't always mark a visit as over once its day has passed. */
export const hasDayLeft = ({ serviceDateTime: day }: HomeVisit) =>
  !day || Date.parse(day.slice(0, 10)) + DAY_MS > serverNow();

/** The visits that are underway or upcoming, the next one first. */
export const comingVisits = <Visit extends HomeVisit>(visits: readonly Visit[]) =>
  sortByTime(visits).filter(visit => !isOver(visit.status?.toUpperCase()) && hasDayLeft(visit));

/** The same for a booking. If all its visits are over, all of them. */
export function visitsAhead({ consignments = [] }: HomecareBooking): HomeVisit[] {
  const ahead = comingVisits(consignments);
  return ahead.length ? ahead : sortByTime(consignments);
}

/**
 * Whether a booking includes several sessions. Those without a date are arranged by phone, and may then become visits of
 * the same booking, so the app doesn't know how many are left.
 */
export const hasSeveralSessions = ({ consignments = [] }: HomecareBooking) =>
  consignments.some(({ sessions = 1 }) => sessions > 1);

/** Whether all visits of a booking are over, but further sessions may follow. */
export const awaitsSessions = (booking: HomecareBooking) =>
  booking.status?.toUpperCase() === 'BOOKED' &&
  !comingVisits(booking.consignments ?? []).length &&
  hasSeveralSessions(booking);
