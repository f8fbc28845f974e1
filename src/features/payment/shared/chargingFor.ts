import { openPayments } from '../data/openPayments';
import { glanceAtKnown, type PaymentState } from '../logic/paymentStatus';
import type { Payment, Purchase } from './purchase';

/** Such a payment takes no money any more, or only if its person goes back to its page. */
const harmless: PaymentState[] = ['started', 'failed', 'returned', 'unseen'];

/**
 * A payment that may still take money for the same thing, though it was ordered under another number. Until that is known,
 * it isn't sold once more; other things are.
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
