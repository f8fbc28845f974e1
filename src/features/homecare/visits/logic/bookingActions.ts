import { isPayable, type PaymentStatus } from '@/features/payment/shared/paymentStatusOf';
import { serverNow } from '@/server/network/clock';
import type { HomecareBooking } from '../../data/bookingRecord';
import { isOver as isVisitOver, isPast } from '../../logic/homecareVisits';
import { sessionsLeft } from '../../logic/visitsAhead';

const DAY_MS = 24 * 60 * 60_000;

/** Whether somebody may still come: the service needn't call a visit over because its day is. */
const hasDayLeft = ({ consignments = [] }: HomecareBooking) =>
  consignments.some(
    ({ serviceDateTime: day }) => !day || Date.parse(day.slice(0, 10)) + DAY_MS > serverNow(),
  );

/** What can still be done with a booking. Once a part of it is over, only a call can cancel the rest. */
export function bookingActions(booking: HomecareBooking | undefined, money: PaymentStatus) {
  const states = (booking?.consignments ?? []).map(({ status }) => status?.toUpperCase());
  const isBooked = booking?.status?.toUpperCase() === 'BOOKED';
  const isUntouched = states.every(state => !isPast(state));
  const isOver =
    states.length > 0 && !(isBooked && booking && sessionsLeft(booking)) && states.every(isVisitOver);
  // Nothing is over yet, and nothing is left to be changed.
  const isUnderway = states.every(state => state === 'STARTED');
  const canPay = isBooked && isUntouched && isPayable(money);
  return {
    canCancel: isBooked && isUntouched,
    mustCall: isBooked && !isUntouched && !isOver && !isUnderway,
    canPay,
    canPayThere: canPay && hasDayLeft(booking!),
    isOver: isOver || booking?.status?.toUpperCase() === 'CANCELLED',
  };
}
