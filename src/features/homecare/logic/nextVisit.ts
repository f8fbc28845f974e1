import type { HomecareBooking } from '../data/bookingRecord';
import { isPast } from './homecareVisits';

/** The visit of a booking that comes next, or the first one if all are over. */
export const nextVisit = ({ consignments = [] }: HomecareBooking) =>
  consignments.find(({ status }) => !isPast(status)) ?? consignments[0];
