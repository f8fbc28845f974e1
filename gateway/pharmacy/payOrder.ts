import type { Call } from '../doors.ts';
import type { PaymentOrder } from '../records.ts';
import { refuse } from '../refusals.ts';
import { emptyCart } from './carts.ts';
import { isLate, stateOf } from './orderState.ts';

const orderFor = ({ state }: Call, { appointmentId }: PaymentOrder) =>
  state.placedOrders.find(({ id }) => id === appointmentId);

/**
 * Whether a payment can't be made any more: its time is over, or another one has taken its place. The bank isn't told
 * when an order is cancelled or lost meanwhile.
 */
export function isClosed(call: Call, payment: PaymentOrder) {
  const order = orderFor(call, payment);
  if (!order || payment.state === 'CAPTURED') return false;
  return order.reference !== payment.reference || payment.state === 'FAILED' || isLate(order, call.now);
}

/** Takes the money for an order of the pharmacy; false if it is none. */
export function payForOrder(call: Call, payment: PaymentOrder) {
  const { state } = call;
  const order = orderFor(call, payment);
  if (!order) return false;
  if (payment.state === 'CAPTURED' || payment.state === 'REVERSED') return true;
  if (isClosed(call, payment))
    throw refuse(410, { en: 'This payment is closed.', ar: 'انتهت عملية الدفع هذه.' });
  payment.state = 'CAPTURED';
  const { reference, appointmentId, amount } = payment;
  state.books.charges.push({ reference, appointmentId, amount });
  state.paidAt[appointmentId] = call.now;
  if (stateOf(state, order, call.now) === 'PLACED') emptyCart(state, order);
  return true;
}
