import type { PaymentOrder } from '../records.ts';
import { refuse } from '../refusals.ts';
import type { Call } from '../routers.ts';
import { emptyCart } from './carts.ts';
import { isPaymentOverdue, stateOf } from './orderState.ts';

const findOrder = ({ state }: Call, { appointmentId }: PaymentOrder) =>
  state.placedOrders.find(({ id }) => id === appointmentId);

/**
 * Whether a payment order can't be paid any more: it has expired, or another payment has replaced it. A payment of an order
 * that was cancelled or lost in the meantime stays open, since the bank doesn't know about that.
 */
export function isPaymentClosed(call: Call, payment: PaymentOrder) {
  const order = findOrder(call, payment);
  if (!order || payment.state === 'CAPTURED') return false;
  return (
    order.reference !== payment.reference || payment.state === 'FAILED' || isPaymentOverdue(order, call.now)
  );
}

/** Takes the payment for an order of the pharmacy. Returns false if the payment isn't for such an order. */
export function payForOrder(call: Call, payment: PaymentOrder) {
  const { state } = call;
  const order = findOrder(call, payment);
  if (!order) return false;
  if (payment.state === 'CAPTURED' || payment.state === 'REVERSED') return true;
  if (isPaymentClosed(call, payment))
    throw refuse(410, { en: 'This payment is closed.', ar: 'انتهت عملية الدفع هذه.' });
  payment.state = 'CAPTURED';
  const { reference, appointmentId, amount } = payment;
  state.books.charges.push({ reference, appointmentId, amount });
  state.paidAt[appointmentId] = call.now;
  if (stateOf(state, order, call.now) === 'PLACED') emptyCart(state, order);
  return true;
}
