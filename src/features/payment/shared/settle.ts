import { forgetPayment, openPayment, rememberPayment } from '../data/openPayments';
import { checkPaymentStatus, glanceAtPayment } from '../logic/paymentStatus';
import type { Payment, PaymentEnd, Purchase } from './purchase';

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
  else rememberPayment(row.idOf(thing), { ...payment, isUnderway: true });
  return { end: isGiven ? 'returned' : 'owed' };
}

/** The payment of another phone for the same thing that has been taken, or may be: then this one was refused. */
async function otherPayment<Thing extends object>(
  row: Purchase<Thing>,
  payment: Payment<Thing>,
  reference?: string,
): Promise<Payment<Thing> | undefined> {
  if (!reference || reference === payment.order.reference) return undefined;
  const { state, answer } = await glanceAtPayment(row, reference, payment.thing);
  if (state === 'started' || state === 'failed') return undefined;
  return { ...payment, order: { reference, _links: answer?._links } };
}

/** Finds out how a payment has ended, and has its thing confirmed. `isDone`: its page has said that it is paid. */
export async function settle<Thing extends object>(
  row: Purchase<Thing>,
  payment: Payment<Thing>,
  isDone = false,
): Promise<PaymentEnd<Thing>> {
  const { thing, order } = payment;
  const id = row.idOf(thing);
  const forget = () => forgetPayment(row.kind, id);
  const standing = await row.confirm(thing, order.reference);
  const { state, answer } = await checkPaymentStatus(row, order.reference, thing, isDone);
  // One pays anew meanwhile: what becomes of the thing depends on that payment.
  const latest = openPayment(row.kind, id)?.order.reference ?? order.reference;
  if (latest !== order.reference && state !== 'paid') return { end: 'left' };

  switch (state) {
    case 'returned':
      forget();
      return { end: 'returned' };
    case 'paid':
      if (standing === 'cancelled') return giveBack(row, payment);
      if (standing === 'stands') {
        forget();
        return { end: 'paid', answer };
      }
      // The money of what is gone is remembered until it has paid for something else, or gone back.
      rememberPayment(id, { ...payment, isUnderway: true });
      return { end: standing === 'gone' ? 'gone' : 'unknown' };
    case 'failed': {
      const seen = await row.look(thing).catch(() => undefined);
      if (!seen) {
        rememberPayment(id, { ...payment, isUnderway: true });
        return { end: 'unknown' };
      }
      const other = await otherPayment(row, payment, seen.reference);
      if (other) {
        rememberPayment(id, other);
        return settle(row, other);
      }
      forget();
      if (seen.isPaid) return { end: 'paid' };
      if (standing === 'gone' || standing === 'cancelled') return { end: 'lost' };
      const isCalledOff = (await row.callOff?.(thing).catch(() => false)) ?? false;
      return { end: 'failed', isCalledOff, answer };
    }
    default:
      // Money may still be taken for it.
      rememberPayment(id, {
        ...payment,
        isUnderway: state === 'unknown' || standing === 'gone',
        isWithBank: state === 'open',
      });
      if (state === 'unknown') return { end: 'unknown' };
      return state === 'started' && !isDone ? { end: 'left' } : { end: 'open', answer };
  }
}
