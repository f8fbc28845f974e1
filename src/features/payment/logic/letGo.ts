import { rememberCharge } from '../data/charges';
import { dropPayment, paymentsFor } from '../data/openPayments';
import type { Purchase } from '../shared/purchase';
import { begunFor, isDecided } from './begun';

/**
 * Cancels an unpaid thing, since its buyer wants something else, and returns true. Returns false, and cancels nothing,
 * when money has been taken or may be, on any phone. Throws when its server doesn't answer, or refuses that.
 */
export async function letGo<Thing extends object>(row: Purchase<Thing>, thing: Thing) {
  const id = row.idOf(thing);
  const seen = await row.look(thing);
  if (seen.isPaid || seen.isConfirmed) return false;
  if ((await begunFor(row, thing, seen.reference)).some(isDecided)) return false;
  if (!seen.isCancelled) await row.giveBack(thing, 'Something else is wanted');
  rememberCharge(row.kind, id, 0);
  paymentsFor(row.kind, id).forEach(dropPayment);
  return true;
}
