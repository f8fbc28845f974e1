import { isPayable, type PaymentStatus } from '@/features/payment/shared/paymentStatusOf';
import type { HomecareBooking } from '../../data/bookingRecord';
import { isOver as isVisitOver, isPast } from '../../logic/homecareVisits';
import { hasDayLeft, hasSeveralSessions } from '../../logic/visitsAhead';

/** What the patient can still do with a booking. Once a part of it is over, the rest can only be cancelled by phone. */
export function bookingActions(booking: HomecareBooking | undefined, paymentStatus: PaymentStatus) {
  const states = (booking?.consignments ?? []).map(({ status }) => status?.toUpperCase());
  const isBooked = booking?.status?.toUpperCase() === 'BOOKED';
  const hasNotBegun = states.every(state => !isPast(state));
  const isOver =
    states.length > 0 && !(isBooked && booking && hasSeveralSessions(booking)) && states.every(isVisitOver);
  // All visits are underway: none is over yet, and none can be changed any more.
  const isUnderway = states.every(state => state === 'STARTED');
  const canPay = isBooked && hasNotBegun && isPayable(paymentStatus);
  return {
    canCancel: isBooked && hasNotBegun,
    mustCall: isBooked && !hasNotBegun && !isOver && !isUnderway,
    canPay,
    canPayThere: canPay && !!booking?.consignments?.some(hasDayLeft),
    isOver: isOver || booking?.status?.toUpperCase() === 'CANCELLED',
  };
}
