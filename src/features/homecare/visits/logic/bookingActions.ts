import { isPayable, type PaymentStatus } from '@/features/payment/shared/paymentStatusOf';
import { serverNow } from '@/server/network/clock';
import type { HomecareBooking } from '../../data/bookingRecord';
import { isOver as isVisitOver, isPast } from '../../logic/homecareVisits';
import { sessionsLeft } from '../../logic/visitsAhead';

const DAY_MS = 24 * 60 * 60_000;

/** Whether a visit may still take place: the service doesn't always mark a visit as over once its day has passed. */
const hasDayLeft = ({ consignments = [] }: HomecareBooking) =>
  consignments.some(
    ({ serviceDateTime: day }) => !day || Date.parse(day.slice(0, 10)) + DAY_MS > serverNow(),
  );

/** What the patient can still do with a booking. Once a part of it is over, the rest can only be cancelled by phone. */
export function bookingActions(booking: HomecareBooking | undefined, paymentStatus: PaymentStatus) {
  const states = (booking?.consignments ?? []).map(({ status }) => status?.toUpperCase());
  const isBooked = booking?.status?.toUpperCase() === 'BOOKED';
  const hasNotBegun = states.every(state => !isPast(state));
  const isOver =
    states.length > 0 && !(isBooked && booking && sessionsLeft(booking)) && states.every(isVisitOver);
  // All visits are underway: none is over yet, and none can be changed any more.
  const isUnderway = states.every(state => state === 'STARTED');
  const canPay = isBooked && hasNotBegun && isPayable(paymentStatus);
  return {
    canCancel: isBooked && hasNotBegun,
    mustCall: isBooked && !hasNotBegun && !isOver && !isUnderway,
    canPay,
    canPayThere: canPay && hasDayLeft(booking!),
    isOver: isOver || booking?.status?.toUpperCase() === 'CANCELLED',
  };
}
