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

/** The person's own payment. Somebody else's is refused as if there were none. */
export function ownPayment(call: PatientCall, reference = '') {
  const isOwn = call.state.orders[reference]?.userId === call.account.patientId;
  return paymentCalled(call, isOwn ? reference : '');
}

/** All payments that were begun for something, the last first. */
export const paymentsFor = (state: State, id: string) =>
  Object.values(state.orders)
    .filter(order => order.appointmentId === id)
    .reverse();

/** The payment with which one goes on, on whichever phone it was begun: one that is paid, or may be, before all others. */
export function currentPayment(state: State, id: string) {
  const payments = paymentsFor(state, id);
  return (['CAPTURED', 'AWAIT_3DS', 'STARTED'] as const)
    .map(wanted => payments.find(order => order.state === wanted))
    .find(order => !!order);
}

/**
 * Takes the money of an order, once for each thing: two phones can have opened one each. The books name what was refused,
 * since nobody should have tried.
 */
export function charge({ state, now }: Pick<Call, 'state' | 'now'>, order: PaymentOrder) {
  if (order.state === 'CAPTURED' || order.state === 'REVERSED') return;
  const { reference, appointmentId, amount } = order;
  const isPaidFor = paymentsFor(state, appointmentId).some(isPaid);
  order.state = isPaidFor ? 'FAILED' : 'CAPTURED';
  state.books[isPaidFor ? 'refused' : 'charges'].push({ reference, appointmentId, amount });
  if (!isPaidFor) state.paidAt[appointmentId] = now;
}

/** Gives back all that was paid for something that is called off. */
export function refund({ state, now }: Pick<Call, 'state' | 'now'>, id: string) {
  state.calledOffAt[id] ??= now;
  for (const order of paymentsFor(state, id).filter(isPaid)) {
    order.state = 'REVERSED';
    state.books.refunds.push({ reference: order.reference, appointmentId: id, amount: order.amount });
  }
}

/** The money of one appointment pays for another one, which takes its place. */
export function movePayments(state: State, from: string, to: string) {
  const paid = paymentsFor(state, from).filter(isPaid);
  for (const order of paid) order.appointmentId = to;
  return paid.length > 0;
}
