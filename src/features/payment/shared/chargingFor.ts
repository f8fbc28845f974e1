import { openPayments } from '../data/openPayments';
import { isDecided } from '../logic/begun';
import { letGo } from '../logic/letGo';
import { nextState } from '../logic/paymentState';
import { glanceAtKnown } from '../logic/paymentStatus';
import type { Payment, Purchase } from './purchase';

/**
 * An earlier payment that may still take money for the same, even if that was ordered under another number. While there
 * is one, the thing can't be bought again. What can't be had any more holds up nothing, and neither does what its buyer
 * wants otherwise now (`isWanted`), as long as the bank only waits for their consent: then it is cancelled.
 */
export async function chargingFor<Thing extends object>(
  row: Purchase<Thing>,
  isSame: (payment: Payment<Thing>) => boolean,
  isWanted: (thing: Thing) => boolean = () => true,
): Promise<Payment<Thing> | undefined> {
  const begun = openPayments().filter((payment): payment is Payment<Thing> => payment.kind === row.kind);
  for (const payment of begun) {
    const { thing, state } = payment;
    if (state === 'owed' || state === 'dropped' || !isSame(payment)) continue;
    const { said } = await glanceAtKnown(row, payment, thing);
    const next = nextState(state, said);
    if (next !== 'asking' && !isDecided({ said, state: next })) continue;
    const seen = await row.look(thing).catch(() => undefined);
    if (seen?.isCancelled) continue;
    if (next === 'asking' && !isWanted(thing) && (await letGo(row, thing))) continue;
    return payment;
  }
  return undefined;
}
