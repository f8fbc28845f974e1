import { isToPay, type Money } from '@/features/payment/shared/moneyOf';
import type { HomecareBooking } from '../../data/bookingRecord';
import { isOver as isVisitOver, isPast } from '../../logic/homecareVisits';
import { sessionsLeft } from '../../logic/visitsAhead';

/** What can still be done with a booking. Once a part of it is over, only a call can cancel the rest. */
export function bookingActions(booking: HomecareBooking | undefined, money: Money) {
  const states = (booking?.consignments ?? []).map(({ status }) => status?.toUpperCase());
  const isBooked = booking?.status?.toUpperCase() === 'BOOKED';
  const isUntouched = states.every(state => !isPast(state));
  const isOver =
    states.length > 0 && !(isBooked && booking && sessionsLeft(booking)) && states.every(isVisitOver);
  // Nothing is over yet, and nothing is left to be changed.
  const isUnderway = states.every(state => state === 'STARTED');
  return {
    canCancel: isBooked && isUntouched,
    mustCall: isBooked && !isUntouched && !isOver && !isUnderway,
    canPay: isBooked && isUntouched && isToPay(money),
    isOver: isOver || booking?.status?.toUpperCase() === 'CANCELLED',
  };
}
