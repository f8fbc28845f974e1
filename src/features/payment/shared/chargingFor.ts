import { openPayments } from '../data/openPayments';
import { glanceAtPayment, type PaymentState } from '../logic/paymentStatus';
import type { Payment, Purchase } from './purchase';

/** In these states a payment takes no money unless the buyer goes back to its page. */
const harmless: PaymentState[] = ['started', 'failed', 'returned', 'unseen'];

/**
 * An earlier payment that may still take money for the same thing, even if that was ordered under another number. While
 * there is one, the thing can't be bought again.
 */
export async function chargingFor<Thing extends object>(
  row: Purchase<Thing>,
  isSame: (thing: Thing) => boolean,
): Promise<Payment<Thing> | undefined> {
  const begun = openPayments().filter(
    (payment): payment is Payment<Thing> => payment.kind === row.kind && !payment.isNew,
  );
  for (const payment of begun.filter(({ thing }) => isSame(thing))) {
    const { state } = await glanceAtPayment(row, payment.order.reference, payment.thing);
    if (!harmless.includes(state)) return payment;
  }
  return undefined;
}
