import { rememberCharge } from '../data/charges';
import { forgetPayment, openPayment, rememberPayment } from '../data/openPayments';
import type { PaymentOrder } from '../data/payments';
import { checkPaymentStatus, glanceAtPayment } from '../logic/paymentStatus';
import type { Payment, PaymentEnd, Purchase, Renamed, Seen, Standing } from './purchase';

/** Why a thing needs no payment any more; undefined while it still does. */
export function endWithoutPaying({ isPaid, isCancelled, isConfirmed }: Omit<Seen<unknown>, 'thing'>) {
  if (isPaid) return 'paid';
  if (isConfirmed) return 'confirmed';
  return isCancelled ? 'lost' : undefined;
}

/** Remembers a payment whose thing no longer exists. The buyer is told once, and decides what to do with the money. */
const rememberForRefund = <Thing extends object>(row: Purchase<Thing>, payment: Payment<Thing>) =>
  rememberPayment(row.idOf(payment.thing), {
    ...payment,
    isUnderway: true,
    isUndecided: false,
    isPaid: false,
  });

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
    async () => (await glanceAtPayment(row, order.reference, thing)).state === 'returned',
  );
  if (isGiven) forgetPayment(row.kind, row.idOf(thing));
  else rememberForRefund(row, payment);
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
      rememberForRefund(row, payment);
      return { end: 'gone' };
    case 'unconfirmed':
      rememberPayment(id, { ...payment, isUnderway: false, isUndecided: true, isPaid: true });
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
  const { state, answer } = await glanceAtPayment(row, reference, payment.thing);
  if (state !== 'paid' && state !== 'open' && state !== 'returned') return undefined;
  return { ...payment, order: { reference, _links: answer?._links } };
}

/** Ends a payment that has taken no money. Another payment may have paid for the thing, so that is read first. */
async function finishUnpaid<Thing extends object>(
  row: Purchase<Thing>,
  payment: Payment<Thing>,
  isGone: boolean,
  isRefused: boolean,
  answer?: PaymentOrder,
): Promise<PaymentEnd<Thing>> {
  const { thing } = payment;
  const id = row.idOf(thing);
  const seen = await row.look(thing).catch(() => undefined);
  if (!seen) {
    rememberPayment(id, { ...payment, isUnderway: true, isUndecided: true });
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
  // The card wasn't refused, so nothing is cancelled.
  if (!isRefused) return { end: 'unseen' };
  const isCalledOff = (await row.callOff?.(thing).catch(() => false)) ?? false;
  return { end: 'failed', isCalledOff, answer };
}

/** Finds out the result of a payment, and has the paid thing confirmed. */
export async function settle<Thing extends object>(
  row: Purchase<Thing>,
  payment: Payment<Thing>,
): Promise<PaymentEnd<Thing>> {
  const { thing, order, isDone } = payment;
  const id = row.idOf(thing);
  const remembered = () => openPayment(row.kind, id);
  const isPaid = remembered()?.order.reference === order.reference && remembered()!.isPaid;
  const confirm = () => row.confirm(thing, order.reference);
  const told = row.isToldFirst ? await confirm() : undefined;
  const { state, answer } = await checkPaymentStatus(row, { ...payment, isPaid });
  // The buyer has begun another payment meanwhile, and that one decides about the thing.
  const latest = remembered()?.order.reference ?? order.reference;
  if (latest !== order.reference && state !== 'paid') return { end: 'left' };

  const isGone = told === 'gone' || told === 'cancelled';
  switch (state) {
    case 'returned':
      forgetPayment(row.kind, id);
      return { end: 'returned' };
    case 'paid':
      return finishPaid(row, payment, told ?? (await confirm()), answer);
    case 'failed':
    case 'unseen':
      return finishUnpaid(row, payment, isGone, state === 'failed', answer);
    default: {
      // The payment may still take money.
      const isUnknown = state === 'unknown';
      const isOpen = state === 'open' || (!!isDone && !isUnknown);
      rememberPayment(id, {
        ...payment,
        isUnderway: isUnknown,
        isUndecided: isUnknown || isOpen,
      });
      if (isUnknown) return { end: 'unknown' };
      return isOpen ? { end: 'open', answer } : { end: 'left' };
    }
  }
}
