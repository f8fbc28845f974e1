import { openPayments } from '../data/openPayments';
import { glanceAtKnown, type PaymentState } from '../logic/paymentStatus';
import type { Payment, Purchase } from './purchase';

/** In these states a payment takes no money unless the buyer goes back to its page. */
const harmless: PaymentState[] = ['started', 'failed', 'returned', 'unseen'];

/**
 * An earlier payment that may still take money for the same thing, even if that was ordered under another number. While
 * there is one, the thing can't be bought again.
 */
export async function chargingFor<Thing extends object>(
  row: Purchase<Thing>,
  isSame: (payment: Payment<Thing>) => boolean,
): Promise<Payment<Thing> | undefined> {
  const begun = openPayments().filter((payment): payment is Payment<Thing> => payment.kind === row.kind);
  for (const payment of begun.filter(isSame)) {
    const { state } = await glanceAtKnown(row, payment, payment.thing);
    if (!harmless.includes(state)) return payment;
  }
  return undefined;
}
