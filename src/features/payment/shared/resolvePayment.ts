import { withTimeout } from '@/base/helpers/promises';
import { store } from '@/base/store/handle';
import { isTransientError, type ApiError } from '@/server/network/send';
import { rememberRefund } from '../data/charges';
import { removePayment, removePaymentsFor, storedVersionOf, savePayment } from '../data/openPayments';
import type { PaymentOrder } from '../data/payments';
import { isClaimedByScreen } from '../logic/claimedPayments';
import { findExistingPayments, isCommitted, type ExistingPayment } from '../logic/existingPayments';
import { withState, nextState } from '../logic/paymentState';
import { checkPaymentStatus, fetchProviderStatus, WAIT_MS } from '../logic/providerStatus';
import {
  endUnchargedPayment,
  resultWithoutPayment,
  completePaidOrder,
  refundPayment,
  keepPaymentOpen,
} from './finishPayment';
import { exchangePaidThing } from './exchangePaidThing';
import {
  needsBuyerAction,
  type Payment,
  type PaymentResult,
  type PaymentState,
  type PurchaseAdapter,
} from './purchaseAdapter';

/**
 * Goes on with a payment that has taken the money, or may have. If its buyer believed that it was over, they wait for it
 * again: it takes the state `now`, by which the next start knows that.
 */
export async function continuePayment<Thing extends object>(
  row: PurchaseAdapter<Thing>,
  payment: Payment<Thing>,
  { status, state, answer }: ExistingPayment,
  now: PaymentState,
): Promise<PaymentResult<Thing>> {
  const isAtBank = state === 'atBank';
  const awaited = withState(
    payment,
    isAtBank ? 'atBank' : needsBuyerAction(payment.state) ? now : payment.state,
  );
  savePayment(payment.id, awaited);
  if (isAtBank) return { end: 'open', answer };
  return status === 'unknown' ? { end: 'unknown' } : resolvePayment(row, awaited);
}

interface Unpaid {
  /** The thing was found to be cancelled. */
  isGone?: boolean;
  /** The card was refused, so what can't stand unpaid is cancelled. */
  isRefused: boolean;
  answer?: PaymentOrder;
}

/** Ends a payment that has taken no money. Another one for the same thing may have: that is why this one was refused. */
export async function closeUnpaidPayment<Thing extends object>(
  row: PurchaseAdapter<Thing>,
  payment: Payment<Thing>,
  { isGone, isRefused, answer }: Unpaid,
): Promise<PaymentResult<Thing>> {
  const { kind, id, thing, order } = payment;
  const seen = await row.fetchStatus(thing).catch(() => undefined);
  if (!seen) return { end: 'unknown' };
  const others = (await findExistingPayments(row, thing, seen.reference)).filter(
    other => other.order.reference !== order.reference,
  );
  const other = others.find(isCommitted);
  if (other) {
    removePayment(payment);
    return continuePayment(row, other.stored ?? { ...payment, order: other.order }, other, payment.state);
  }
  const end = resultWithoutPayment({ ...seen, isCancelled: isGone || seen.isCancelled });
  if (end === 'paid' || end === 'confirmed') {
    removePaymentsFor(kind, id);
    return { end };
  }
  // The buyer is about to pay by another one, which decides about the thing.
  if (others.some(({ stored }) => stored && isClaimedByScreen(stored))) {
    removePayment(payment);
    return { end: 'left' };
  }
  const isCalledOff = !end && isRefused && ((await row.cancelUnpaid?.(thing).catch(() => false)) ?? false);
  if (!isRefused) removePayment(payment);
  else endUnchargedPayment(payment);
  if (end) return { end };
  return isRefused ? { end: 'failed', isCalledOff, answer } : { end: 'unseen' };
}

/** Finds out the result of a payment whose thing was called off here: money that came all the same goes back. */
async function settleDropped<Thing extends object>(
  row: PurchaseAdapter<Thing>,
  payment: Payment<Thing>,
): Promise<PaymentResult<Thing>> {
  const { status } = await fetchProviderStatus(row, payment.order.reference, payment.thing);
  if (status === 'paid') return refundPayment(row, payment);
  if (!nextState('dropped', status)) removePayment(payment);
  return { end: status === 'returned' ? 'returned' : 'left' };
}

/** Finds out whether the money pays for what its buyer wanted instead. */
const settleInstead = <Thing extends object>(
  row: PurchaseAdapter<Thing>,
  payment: Payment<Thing>,
  wanted: object,
): Promise<PaymentResult<Thing>> =>
  exchangePaidThing(row, payment, wanted).then(
    thing => ({ end: 'paid', answer: payment.order, thing }),
    (error: ApiError) => ({ end: isTransientError(error) ? 'unknown' : 'gone' }),
  );

/** Finds out the result of a payment, and has the paid thing confirmed. */
export async function resolvePayment<Thing extends object>(
  row: PurchaseAdapter<Thing>,
  given: Payment<Thing>,
): Promise<PaymentResult<Thing>> {
  // It may have been paid, or called off, since the caller has read it.
  const payment = (storedVersionOf(given) ?? given) as Payment<Thing>;
  if (payment.instead) return settleInstead(row, payment, payment.instead);
  if (payment.state === 'dropped') return settleDropped(row, payment);
  const { thing, order } = payment;
  const until = Date.now() + WAIT_MS;
  const confirm = () =>
    withTimeout(Math.max(until - Date.now(), 0), row.confirm(thing, order.reference)).catch(
      () => 'unconfirmed' as const,
    );
  const told = row.confirmsBeforePaid ? confirm() : undefined;
  const { status, answer } = await checkPaymentStatus(row, payment, until);
  switch (status) {
    case 'returned':
      rememberRefund(payment.kind, payment.id, order.amount?.value);
      removePayment(payment);
      return { end: 'returned' };
    case 'paid':
      return completePaidOrder(row, payment, await (told ?? confirm()), answer);
    case 'failed':
    case 'unseen': {
      const standing = await told;
      const isGone = standing === 'gone' || standing === 'cancelled';
      return closeUnpaidPayment(row, payment, { isGone, isRefused: status === 'failed', answer });
    }
    default: {
      const state = nextState(payment.state, status)!;
      keepPaymentOpen(payment, state);
      if (status === 'unknown') return { end: 'unknown' };
      if (state === 'atBank') return { end: 'open', answer };
      return { end: state === 'asking' ? 'asking' : 'left' };
    }
  }
}

/**
 * The same, with the payment for its thing as that was at last: it can change while it is looked at. The payment's state
 * is that before, from which follows what its buyer knows already.
 */
export async function resolveLatest<Thing extends object>(
  row: PurchaseAdapter<Thing>,
  given: Payment<Thing>,
) {
  let { thing } = given;
  const stop = store.subscribe(() => void (thing = (storedVersionOf(given)?.thing ?? thing) as Thing));
  const found = await resolvePayment(row, given).finally(stop);
  return { payment: { ...given, thing }, found };
}
