import { rememberCharge } from '../data/charges';
import { forgetPayment, openPayment, rememberPayment } from '../data/openPayments';
import type { PaymentOrder } from '../data/payments';
import { inState, nextState } from '../logic/paymentState';
import { checkPaymentStatus, glanceAtPayment } from '../logic/paymentStatus';
import type { Payment, PaymentEnd, Purchase, Renamed, Seen, Standing } from './purchase';

/** Why a thing needs no payment any more; undefined while it still does. */
export function endWithoutPaying({ isPaid, isCancelled, isConfirmed }: Omit<Seen<unknown>, 'thing'>) {
  if (isPaid) return 'paid';
  if (isConfirmed) return 'confirmed';
  return isCancelled ? 'lost' : undefined;
}

/**
 * Asks for a refund. If that works, or the money has gone back before, the payment is forgotten. Otherwise it stays
 * remembered, so that the buyer can ask again.
 */
export async function giveBack<Thing extends object>(
  row: Purchase<Thing>,
  payment: Payment<Thing>,
): Promise<PaymentEnd<Thing>> {
  const { thing, order } = payment;
  const isGiven = await row.giveBack(thing).then(
    () => true,
    // The request may have worked although its answer was lost.
    async () => (await glanceAtPayment(row, order.reference, thing)).said === 'returned',
  );
  const id = row.idOf(thing);
  if (isGiven) {
    rememberCharge(row.kind, id, 0);
    forgetPayment(row.kind, id);
  } else rememberPayment(id, inState(payment, 'owed'));
  return { end: isGiven ? 'returned' : 'owed' };
}

/** Ends a payment that has taken the money, depending on whether the thing still exists. */
async function finishPaid<Thing extends object>(
  row: Purchase<Thing>,
  payment: Payment<Thing>,
  standing: Standing | Renamed<Thing>,
  answer?: PaymentOrder,
): Promise<PaymentEnd<Thing>> {
  const id = row.idOf(payment.thing);
  const { amount } = payment.order;
  const isKept = standing !== 'gone' && standing !== 'cancelled';
  const renamed = typeof standing === 'object' ? standing.thing : undefined;
  // From now on all pages use the new id.
  if (amount && isKept) rememberCharge(row.kind, row.idOf(renamed ?? payment.thing), amount.value);
  if (renamed) {
    forgetPayment(row.kind, id);
    return { end: 'paid', answer, thing: renamed };
  }
  switch (standing) {
    case 'cancelled':
      return giveBack(row, payment);
    case 'gone':
      // Remembered until the money pays for something else, or goes back.
      rememberPayment(id, inState(payment, 'owed'));
      return { end: 'gone' };
    case 'unconfirmed':
      rememberPayment(id, inState(payment, 'paid'));
      return { end: 'paid', answer };
    default:
      forgetPayment(row.kind, id);
      return { end: 'paid', answer };
  }
}

/**
 * A payment from another phone that has taken money for the same thing, or may have. That is why this one was refused.
 */
async function otherPayment<Thing extends object>(
  row: Purchase<Thing>,
  payment: Payment<Thing>,
  reference?: string,
): Promise<Payment<Thing> | undefined> {
  if (!reference || reference === payment.order.reference) return undefined;
  const { said, answer } = await glanceAtPayment(row, reference, payment.thing);
  if (said !== 'paid' && said !== 'open' && said !== 'returned') return undefined;
  return { ...payment, order: { reference, _links: answer?._links } };
}

interface Unpaid {
  /** The thing was found to be cancelled. */
  isGone?: boolean;
  /** The card was refused, so what can't stand unpaid is cancelled. */
  isRefused: boolean;
  answer?: PaymentOrder;
}

/** Ends a payment that has taken no money. */
export async function finishUnpaid<Thing extends object>(
  row: Purchase<Thing>,
  payment: Payment<Thing>,
  { isGone, isRefused, answer }: Unpaid,
): Promise<PaymentEnd<Thing>> {
  const { thing } = payment;
  const id = row.idOf(thing);
  const seen = await row.look(thing).catch(() => undefined);
  if (!seen) {
    rememberPayment(id, payment);
    return { end: 'unknown' };
  }
  const other = await otherPayment(row, payment, seen.reference);
  if (other) {
    rememberPayment(id, other);
    return settle(row, other);
  }
  forgetPayment(row.kind, id);
  const end = endWithoutPaying({ ...seen, isCancelled: isGone || seen.isCancelled });
  if (end) return { end };
  if (!isRefused) return { end: 'unseen' };
  const isCalledOff = (await row.callOff?.(thing).catch(() => false)) ?? false;
  return { end: 'failed', isCalledOff, answer };
}

/** Finds out the result of a payment whose thing was called off here: money that came all the same goes back. */
async function settleDropped<Thing extends object>(
  row: Purchase<Thing>,
  payment: Payment<Thing>,
): Promise<PaymentEnd<Thing>> {
  const { said } = await glanceAtPayment(row, payment.order.reference, payment.thing);
  if (said === 'paid') return giveBack(row, payment);
  if (!nextState('dropped', said)) forgetPayment(row.kind, row.idOf(payment.thing));
  return { end: said === 'returned' ? 'returned' : 'left' };
}

/** Finds out the result of a payment, and has the paid thing confirmed. */
export async function settle<Thing extends object>(
  row: Purchase<Thing>,
  given: Payment<Thing>,
): Promise<PaymentEnd<Thing>> {
  const { thing, order } = given;
  const id = row.idOf(thing);
  const remembered = () => openPayment(row.kind, id) as Payment<Thing> | undefined;
  const now = remembered();
  // It may have been paid, or called off, since the caller has read it.
  const payment = now?.order.reference === order.reference ? now : given;
  if (payment.state === 'dropped') return settleDropped(row, payment);
  const confirm = () => row.confirm(thing, order.reference);
  const told = row.isToldFirst ? await confirm() : undefined;
  const { said, answer } = await checkPaymentStatus(row, payment);
  // The buyer has begun another payment meanwhile, and that one decides about the thing.
  const latest = remembered()?.order.reference ?? order.reference;
  if (latest !== order.reference && said !== 'paid') return { end: 'left' };

  switch (said) {
    case 'returned':
      forgetPayment(row.kind, id);
      return { end: 'returned' };
    case 'paid':
      return finishPaid(row, payment, told ?? (await confirm()), answer);
    case 'failed':
    case 'unseen': {
      const isGone = told === 'gone' || told === 'cancelled';
      return finishUnpaid(row, payment, { isGone, isRefused: said === 'failed', answer });
    }
    default: {
      // The payment may still take money.
      const state = nextState(payment.state, said)!;
      rememberPayment(id, inState(payment, state));
      if (said === 'unknown') return { end: 'unknown' };
      return state === 'atBank' ? { end: 'open', answer } : { end: 'left' };
    }
  }
}
