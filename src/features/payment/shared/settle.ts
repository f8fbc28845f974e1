import { rememberCharge } from '../data/charges';
import { forgetPayment, openPayment, rememberPayment } from '../data/openPayments';
import type { PaymentOrder } from '../data/payments';
import { checkPaymentStatus, glanceAtPayment } from '../logic/paymentStatus';
import type { Payment, PaymentEnd, Purchase, Renamed, Seen, Standing } from './purchase';

/** What there is nothing to pay for any more. */
export function overBy({ isPaid, isCancelled, isConfirmed }: Omit<Seen<unknown>, 'thing'>) {
  if (isPaid) return 'paid';
  if (isConfirmed) return 'confirmed';
  return isCancelled ? 'lost' : undefined;
}

/** Its money is here, and what it has paid for isn't. Its person hears that once, and says what becomes of it. */
const rememberMoney = <Thing extends object>(row: Purchase<Thing>, payment: Payment<Thing>) =>
  rememberPayment(row.idOf(payment.thing), {
    ...payment,
    isUnderway: true,
    isUndecided: false,
    isPaid: false,
  });

/**
 * Asks the money back for what isn't there any more. Once it is on its way, or was before, the payment is forgotten;
 * until then it is remembered, and can be asked back again.
 */
export async function giveBack<Thing extends object>(
  row: Purchase<Thing>,
  payment: Payment<Thing>,
): Promise<PaymentEnd<Thing>> {
  const { thing, order } = payment;
  const isGiven = await row.giveBack(thing).then(
    () => true,
    // It may have been heard all the same.
    async () => (await glanceAtPayment(row, order.reference, thing)).state === 'returned',
  );
  if (isGiven) forgetPayment(row.kind, row.idOf(thing));
  else rememberMoney(row, payment);
  return { end: isGiven ? 'returned' : 'owed' };
}

/** The money is taken: what becomes of the thing. */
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
  // Every other page knows it by its new number.
  if (amount && isKept) rememberCharge(row.kind, row.idOf(renamed ?? payment.thing), amount.value);
  if (renamed) {
    forgetPayment(row.kind, id);
    return { end: 'paid', answer, thing: renamed };
  }
  switch (standing) {
    case 'cancelled':
      return giveBack(row, payment);
    case 'gone':
      // Until it has paid for something else, or gone back.
      rememberMoney(row, payment);
      return { end: 'gone' };
    case 'unconfirmed':
      rememberPayment(id, { ...payment, isUnderway: false, isUndecided: true, isPaid: true });
      return { end: 'paid', answer };
    default:
      forgetPayment(row.kind, id);
      return { end: 'paid', answer };
  }
}

/** The payment of another phone for the same thing that has been taken, or may be: then this one was refused. */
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

/** No money was taken by this payment. The thing itself says whether another one has paid for it. */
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
  const over = overBy({ ...seen, isCancelled: isGone || seen.isCancelled });
  if (over) return { end: over };
  // Nobody has refused a card: nothing is called off for that.
  if (!isRefused) return { end: 'unseen' };
  const isCalledOff = (await row.callOff?.(thing).catch(() => false)) ?? false;
  return { end: 'failed', isCalledOff, answer };
}

/** Finds out how a payment has ended, and has its thing confirmed. */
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
  // One pays anew meanwhile: what becomes of the thing depends on that payment.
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
      // Money may still be taken for it.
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
