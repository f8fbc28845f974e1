import { within } from '@/base/helpers/promises';
import { store } from '@/base/store/handle';
import { saysNothing, type ApiError } from '@/server/network/send';
import { rememberReturned } from '../data/charges';
import { endPayment, forgetPayment, latestOf, rememberPayment } from '../data/openPayments';
import type { PaymentOrder } from '../data/payments';
import { isLeftToScreen } from '../logic/askedBy';
import { begunFor, isDecided, type Begun } from '../logic/begun';
import { inState, nextState } from '../logic/paymentState';
import { checkPaymentStatus, glanceAtPayment, WAIT_MS } from '../logic/paymentStatus';
import { endUncharged, endWithoutPaying, finishPaid, giveBack, keepOpen } from './ends';
import { payInstead } from './payInstead';
import { waitsForBuyer, type Payment, type PaymentEnd, type PaymentState, type Purchase } from './purchase';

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
  const awaited = inState(payment, isAtBank ? 'atBank' : waitsForBuyer(payment.state) ? now : payment.state);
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
  if (!isRefused) endPayment(payment);
  else endUncharged(payment);
  if (end) return { end };
  return isRefused ? { end: 'failed', isCalledOff, answer } : { end: 'unseen' };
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
      rememberReturned(payment.kind, payment.id, order.amount?.value);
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
      if (state === 'atBank') return { end: 'open', answer };
      return { end: state === 'asking' ? 'asking' : 'left' };
    }
  }
}

/**
 * The same, with the payment for its thing as that was at last: it can change while it is looked at. The payment's state
 * is that before, from which follows what its buyer knows already.
 */
export async function settleNow<Thing extends object>(row: Purchase<Thing>, given: Payment<Thing>) {
  let { thing } = given;
  const stop = store.subscribe(() => void (thing = (latestOf(given)?.thing ?? thing) as Thing));
  const found = await settle(row, given).finally(stop);
  return { payment: { ...given, thing }, found };
}
