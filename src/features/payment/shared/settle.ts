import { within } from '@/base/helpers/promises';
import { store } from '@/base/store/handle';
import { saysNothing, type ApiError } from '@/server/network/send';
import { chargeOf, rememberCharge } from '../data/charges';
import {
  dropPayment,
  endPayment,
  forgetPayment,
  latestOf,
  paymentsFor,
  rememberPayment,
} from '../data/openPayments';
import type { PaymentOrder } from '../data/payments';
import { isLeftToScreen } from '../logic/askedBy';
import { begunFor, isDecided, type Begun } from '../logic/begun';
import { inState, nextState } from '../logic/paymentState';
import { checkPaymentStatus, glanceAtPayment, WAIT_MS } from '../logic/paymentStatus';
import { payInstead } from './payInstead';
import type { Payment, PaymentEnd, PaymentState, Purchase, Renamed, Seen, Standing } from './purchase';

/** Why a thing needs no payment any more; undefined while it still does. */
export function endWithoutPaying({ isPaid, isCancelled, isConfirmed }: Omit<Seen<unknown>, 'thing'>) {
  if (isPaid) return 'paid';
  if (isConfirmed) return 'confirmed';
  return isCancelled ? 'lost' : undefined;
}

/** For a payment that may still take money, unless another one has paid for the same thing meanwhile. */
export function keepOpen(payment: Payment, state: PaymentState) {
  const { kind, id } = payment;
  if (latestOf(payment) || !chargeOf(store.getState(), kind, id))
    rememberPayment(id, inState(payment, state));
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
  rememberCharge(kind, id, 0);
  endPayment(payment);
  // The thing is called off by now, so what others still take for it has to go back too.
  paymentsFor(kind, id).forEach(dropPayment);
  return { end: 'returned' };
}

/** Ends a payment that has taken the money, depending on whether the thing still exists. */
async function finishPaid<Thing extends object>(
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

/**
 * Goes on with a payment that has taken the money, or may have. If its buyer believed that it was over, they wait for it
 * again: it takes the state `now`, by which the next start knows that.
 */
export async function goOnWith<Thing extends object>(
  row: Purchase<Thing>,
  payment: Payment<Thing>,
  { said, state, answer }: Begun,
  now: PaymentState,
): Promise<PaymentEnd<Thing>> {
  const isAtBank = state === 'atBank';
  const isHeard = ['new', 'left', 'asking'].includes(payment.state);
  const awaited = inState(payment, isAtBank ? 'atBank' : isHeard ? now : payment.state);
  rememberPayment(payment.id, awaited);
  if (isAtBank) return { end: 'open', answer };
  return said === 'unknown' ? { end: 'unknown' } : settle(row, awaited);
}

interface Unpaid {
  /** The thing was found to be cancelled. */
  isGone?: boolean;
  /** The card was refused, so what can't stand unpaid is cancelled. */
  isRefused: boolean;
  answer?: PaymentOrder;
}

/** Ends a payment that has taken no money. Another one for the same thing may have: that is why this one was refused. */
export async function finishUnpaid<Thing extends object>(
  row: Purchase<Thing>,
  payment: Payment<Thing>,
  { isGone, isRefused, answer }: Unpaid,
): Promise<PaymentEnd<Thing>> {
  const { kind, id, thing, order } = payment;
  const seen = await row.look(thing).catch(() => undefined);
  if (!seen) return { end: 'unknown' };
  const others = (await begunFor(row, thing, seen.reference)).filter(
    other => other.order.reference !== order.reference,
  );
  const other = others.find(isDecided);
  if (other) {
    endPayment(payment);
    return goOnWith(row, other.known ?? { ...payment, order: other.order }, other, payment.state);
  }
  const end = endWithoutPaying({ ...seen, isCancelled: isGone || seen.isCancelled });
  if (end === 'paid' || end === 'confirmed') {
    forgetPayment(kind, id);
    return { end };
  }
  // The buyer is about to pay by another one, which decides about the thing.
  if (others.some(({ known }) => known && isLeftToScreen(known))) {
    endPayment(payment);
    return { end: 'left' };
  }
  const isCalledOff = !end && isRefused && ((await row.callOff?.(thing).catch(() => false)) ?? false);
  endUncharged(payment);
  return end ? { end } : isRefused ? { end: 'failed', isCalledOff, answer } : { end: 'unseen' };
}

/** Finds out the result of a payment whose thing was called off here: money that came all the same goes back. */
async function settleDropped<Thing extends object>(
  row: Purchase<Thing>,
  payment: Payment<Thing>,
): Promise<PaymentEnd<Thing>> {
  const { said } = await glanceAtPayment(row, payment.order.reference, payment.thing);
  if (said === 'paid') return giveBack(row, payment);
  if (!nextState('dropped', said)) endPayment(payment);
  return { end: said === 'returned' ? 'returned' : 'left' };
}

/** Finds out whether the money pays for what its buyer wanted instead. */
const settleInstead = <Thing extends object>(
  row: Purchase<Thing>,
  payment: Payment<Thing>,
  wanted: object,
): Promise<PaymentEnd<Thing>> =>
  payInstead(row, payment, wanted).then(
    thing => ({ end: 'paid', answer: payment.order, thing }),
    (error: ApiError) => ({ end: saysNothing(error) ? 'unknown' : 'gone' }),
  );

/** Finds out the result of a payment, and has the paid thing confirmed. */
export async function settle<Thing extends object>(
  row: Purchase<Thing>,
  given: Payment<Thing>,
): Promise<PaymentEnd<Thing>> {
  // It may have been paid, or called off, since the caller has read it.
  const payment = (latestOf(given) ?? given) as Payment<Thing>;
  if (payment.instead) return settleInstead(row, payment, payment.instead);
  if (payment.state === 'dropped') return settleDropped(row, payment);
  const { thing, order } = payment;
  const until = Date.now() + WAIT_MS;
  const confirm = () =>
    within(Math.max(until - Date.now(), 0), row.confirm(thing, order.reference)).catch(
      () => 'unconfirmed' as const,
    );
  const told = row.isToldFirst ? confirm() : undefined;
  const { said, answer } = await checkPaymentStatus(row, payment, until);
  switch (said) {
    case 'returned':
      rememberCharge(payment.kind, payment.id, 0);
      endPayment(payment);
      return { end: 'returned' };
    case 'paid':
      return finishPaid(row, payment, await (told ?? confirm()), answer);
    case 'failed':
    case 'unseen': {
      const standing = await told;
      const isGone = standing === 'gone' || standing === 'cancelled';
      return finishUnpaid(row, payment, { isGone, isRefused: said === 'failed', answer });
    }
    default: {
      const state = nextState(payment.state, said)!;
      keepOpen(payment, state);
      if (said === 'unknown') return { end: 'unknown' };
      return state === 'atBank' ? { end: 'open', answer } : { end: 'left' };
    }
  }
}
