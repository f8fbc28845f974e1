import { openPayments } from '../data/openPayments';
import { isDecided } from '../logic/begun';
import { letGo } from '../logic/letGo';
import { nextState } from '../logic/paymentState';
import { glanceAtKnown } from '../logic/paymentStatus';
import type { Payment, PaymentState, Purchase } from './purchase';

/** In these states nothing is charged unless the buyer goes back to the payment page. */
const waiting: (PaymentState | undefined)[] = ['new', 'left', 'asking'];

/**
 * An earlier payment that may still take money for the same, even if that was ordered under another number. While there
 * is one, the thing can't be bought again. What can't be had any more holds up nothing. What its buyer wants otherwise now
 * (`isWanted`) is cancelled, as long as its payment only waits for them.
 */
export async function chargingFor<Thing extends object>(
  row: Purchase<Thing>,
  isSame: (payment: Payment<Thing>) => boolean,
  isWanted: (payment: Payment<Thing>) => boolean = () => true,
): Promise<Payment<Thing> | undefined> {
  const begun = openPayments().filter((payment): payment is Payment<Thing> => payment.kind === row.kind);
  for (const payment of begun) {
    const { thing, state } = payment;
    if (state === 'owed' || state === 'dropped' || !isSame(payment)) continue;
    const { said } = await glanceAtKnown(row, payment, thing);
    const next = nextState(state, said);
    const isOther = waiting.includes(next) && !isWanted({ ...payment, state: next! });
    if (isOther && (await letGo(row, thing))) continue;
    if (next !== 'asking' && !isDecided({ said, state: next })) continue;
    const seen = await row.look(thing).catch(() => undefined);
    if (!seen?.isCancelled) return payment;
  }
  return undefined;
}
