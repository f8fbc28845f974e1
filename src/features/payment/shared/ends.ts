import { store } from '@/base/store/handle';
import { chargeOf, rememberCharge, rememberReturned } from '../data/charges';
import {
  dropPayment,
  endPayment,
  forgetPayment,
  latestOf,
  paymentsFor,
  rememberPayment,
} from '../data/openPayments';
import type { PaymentOrder } from '../data/payments';
import { inState } from '../logic/paymentState';
import { glanceAtPayment } from '../logic/paymentStatus';
import type { Payment, PaymentEnd, PaymentState, Purchase, Renamed, Seen, Standing } from './purchase';

/** Why a thing needs no payment any more; undefined while it still does. */
export function endWithoutPaying({ isPaid, isCancelled, isConfirmed }: Omit<Seen<unknown>, 'thing'>) {
  if (isPaid) return 'paid';
  if (isConfirmed) return 'confirmed';
  return isCancelled ? 'lost' : undefined;
}

/** For a payment that may still take money, unless another one has paid for the same thing meanwhile. */
export function keepOpen(payment: Payment, state: PaymentState) {
  // Its thing may have been changed while its page was open.
  const now = latestOf(payment);
  const { kind, id } = now ?? payment;
  if (now || !chargeOf(store.getState(), kind, id)) rememberPayment(id, inState(now ?? payment, state));
}

/** The last word on a payment that has taken nothing. If that was the last for its thing, nothing was charged for it. */
export function endUncharged(payment: Payment) {
  const { kind, id } = payment;
  endPayment(payment);
  if (!paymentsFor(kind, id).length && !chargeOf(store.getState(), kind, id)) rememberCharge(kind, id, 0);
}

/**
 * Asks for a refund. If that works, or the money has gone back before, the payment is over. Otherwise it stays
 * remembered, so that the buyer can ask again.
 */
export async function giveBack<Thing extends object>(
  row: Purchase<Thing>,
  payment: Payment<Thing>,
): Promise<PaymentEnd<Thing>> {
  const { kind, id, thing, order } = payment;
  const isGiven = await row.giveBack(thing).then(
    () => true,
    // The request may have worked although its answer was lost.
    async () => (await glanceAtPayment(row, order.reference, thing)).said === 'returned',
  );
  if (!isGiven) {
    rememberPayment(id, inState(payment, 'owed'));
    return { end: 'owed' };
  }
  rememberReturned(kind, id, order.amount?.value);
  endPayment(payment);
  // The thing is called off by now, so what others still take for it has to go back too.
  paymentsFor(kind, id).forEach(dropPayment);
  return { end: 'returned' };
}

/** Ends a payment that has taken the money, depending on whether the thing still exists. */
export async function finishPaid<Thing extends object>(
  row: Purchase<Thing>,
  payment: Payment<Thing>,
  standing: Standing | Renamed<Thing>,
  answer?: PaymentOrder,
): Promise<PaymentEnd<Thing>> {
  const { kind, id, thing, order } = payment;
  if (standing === 'cancelled') return giveBack(row, payment);
  if (standing === 'gone') {
    // Remembered until the money pays for something else, or goes back.
    rememberPayment(id, inState(payment, 'owed'));
    return { end: 'gone' };
  }
  const renamed = typeof standing === 'object' ? standing.thing : undefined;
  // From now on all pages use the new id.
  if (order.amount) rememberCharge(kind, row.idOf(renamed ?? thing), order.amount.value);
  if (standing === 'unconfirmed') rememberPayment(id, inState(payment, 'paid'));
  // Its service takes the money for a thing once.
  else forgetPayment(kind, id);
  return { end: 'paid', answer, ...(renamed && { thing: renamed }) };
}
