import { rememberCharge } from '../data/charges';
import { dropPayment, openPayment } from '../data/openPayments';
import type { Purchase } from '../shared/purchase';
import { begunFor, isDecided } from './begun';

/**
 * Cancels an unpaid thing, since its buyer wants something else, and returns true. Returns false, and cancels nothing,
 * when money has been taken or may be, on any phone.
 */
export async function letGo<Thing extends object>(row: Purchase<Thing>, thing: Thing) {
  const id = row.idOf(thing);
  const known = openPayment(row.kind, id);
  const seen = await row.look(thing).catch(() => undefined);
  if (!seen || seen.isPaid || seen.isConfirmed) return false;
  if ((await begunFor(row, thing, known, seen.reference)).some(isDecided)) return false;
  try {
    if (!seen.isCancelled) await row.giveBack(thing, 'Something else is wanted');
  } catch {
    return false;
  }
  rememberCharge(row.kind, id, 0);
  if (known) dropPayment(id, known);
  return true;
}
