import type { PaymentOrder } from '../records.ts';
import type { State } from '../state.ts';

export const isPaid = ({ state }: PaymentOrder) => state === 'CAPTURED';

export const orderFor = (state: State, appointmentId: string) =>
  Object.values(state.orders).find(order => order.appointmentId === appointmentId && isPaid(order));

/** Takes the money: once for each appointment, whatever is pressed, and on however many pages. */
export function charge(state: State, order: PaymentOrder) {
  if (orderFor(state, order.appointmentId)) return;
  order.state = 'CAPTURED';
  state.books.charges.push({
    reference: order.reference,
    appointmentId: order.appointmentId,
    amount: order.amount,
  });
}

/** Gives back what was paid for an appointment. */
export function refund(state: State, appointmentId: string) {
  const order = orderFor(state, appointmentId);
  if (!order) return;
  order.state = 'REVERSED';
  state.books.refunds.push({ reference: order.reference, appointmentId, amount: order.amount });
}

/** The money of one appointment pays for another one, which takes its place. */
export function movePayment(state: State, from: string, to: string) {
  const order = orderFor(state, from);
  if (order) order.appointmentId = to;
  return !!order;
}
