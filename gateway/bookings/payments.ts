import type { PaymentOrder } from '../records.ts';
import { refuse } from '../refusals.ts';
import type { Call, PatientCall } from '../routers.ts';
import type { State } from '../state.ts';

export const isPaid = ({ state }: PaymentOrder) => state === 'CAPTURED';

/** The payment order with this reference, for anybody who has its link. */
export function getPayment({ state }: Call, reference = '') {
  const order = state.orders[reference];
  if (!order) throw refuse(404, { en: 'There is no such payment.', ar: 'عملية الدفع هذه غير موجودة.' });
  return order;
}

/** The account's own payment order. For another account's order, the answer is the same as if there were none. */
export function getOwnPayment(call: PatientCall, reference = '') {
  const isOwn = call.state.orders[reference]?.userId === call.account.patientId;
  return getPayment(call, isOwn ? reference : '');
}

/** All payment orders for a booking or an order, the newest first. */
export const paymentsFor = (state: State, id: string) =>
  Object.values(state.orders)
    .filter(order => order.appointmentId === id)
    .reverse();

/** The payment to continue with, on any of the buyer's phones: a paid one, then one at the bank, then any that was started. */
export function currentPayment(state: State, id: string) {
  const payments = paymentsFor(state, id);
  return (['CAPTURED', 'AWAIT_3DS', 'STARTED'] as const)
    .map(wantedState => payments.find(order => order.state === wantedState))
    .find(order => !!order);
}

/**
 * Takes the money of a payment order, but only once for each booking: two phones may have started a payment each. The books
 * list refused charges, too, since the app should never attempt them.
 */
export function charge({ state, now }: Pick<Call, 'state' | 'now'>, order: PaymentOrder) {
  if (order.state === 'CAPTURED' || order.state === 'REVERSED') return;
  const { reference, appointmentId, amount } = order;
  const isPaidFor = paymentsFor(state, appointmentId).some(isPaid);
  order.state = isPaidFor ? 'FAILED' : 'CAPTURED';
  state.books[isPaidFor ? 'refused' : 'charges'].push({ reference, appointmentId, amount });
  if (!isPaidFor) state.paidAt[appointmentId] = now;
}

/** Refunds all payments of a cancelled booking or order. */
export function refund({ state, now }: Pick<Call, 'state' | 'now'>, id: string) {
  state.cancelledAt[id] ??= now;
  for (const order of paymentsFor(state, id).filter(isPaid)) {
    order.state = 'REVERSED';
    state.books.refunds.push({ reference: order.reference, appointmentId: id, amount: order.amount });
  }
}

/** Moves the payments of an appointment to the one that replaces it. */
export function movePayments(state: State, from: string, to: string) {
  const paidOrders = paymentsFor(state, from).filter(isPaid);
  for (const order of paidOrders) order.appointmentId = to;
  return paidOrders.length > 0;
}
