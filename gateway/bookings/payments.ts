import type { Call, PatientCall } from '../doors.ts';
import type { PaymentOrder } from '../records.ts';
import { refuse } from '../refusals.ts';
import type { State } from '../state.ts';

export const isPaid = ({ state }: PaymentOrder) => state === 'CAPTURED';

/** The payment of an order, for whoever holds its address. */
export function paymentCalled({ state }: Call, reference = '') {
  const order = state.orders[reference];
  if (!order) throw refuse(404, { en: 'There is no such payment.', ar: 'عملية الدفع هذه غير موجودة.' });
  return order;
}

/** One's own payment. Nobody learns whether there is one of somebody else. */
export function ownPayment(call: PatientCall, reference = '') {
  const isOwn = call.state.orders[reference]?.userId === call.account.patientId;
  return paymentCalled(call, isOwn ? reference : '');
}

/** All payments that were begun for something, the last first. */
export const paymentsFor = (state: State, id: string) =>
  Object.values(state.orders)
    .filter(order => order.appointmentId === id)
    .reverse();

/** Takes the money of an order. Who opens two orders for the same thing pays twice. */
export function charge(state: State, order: PaymentOrder) {
  if (order.state === 'CAPTURED' || order.state === 'REVERSED') return;
  order.state = 'CAPTURED';
  const { reference, appointmentId, amount } = order;
  state.books.charges.push({ reference, appointmentId, amount });
}

/** Gives back all that was paid for something, and says how much that was. */
export function refund(state: State, id: string) {
  const paid = paymentsFor(state, id).filter(isPaid);
  for (const order of paid) {
    order.state = 'REVERSED';
    state.books.refunds.push({ reference: order.reference, appointmentId: id, amount: order.amount });
  }
  return paid.reduce((sum, { amount }) => sum + amount, 0);
}

/** The money of one appointment pays for another one, which takes its place. */
export function movePayments(state: State, from: string, to: string) {
  const paid = paymentsFor(state, from).filter(isPaid);
  for (const order of paid) order.appointmentId = to;
  return paid.length > 0;
}
