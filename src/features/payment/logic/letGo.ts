import { forgetPayment, openPayment } from '../data/openPayments';
import type { Purchase } from '../shared/purchase';
import { begunFor, isDecided } from './begun';

/**
 * Calls off what nobody has paid, on whatever phone, and says whether it did: what is paid, or may be, is followed to its
 * end.
 */
export async function letGo<Thing extends object>(row: Purchase<Thing>, thing: Thing) {
  const id = row.idOf(thing);
  const seen = await row.look(thing).catch(() => undefined);
  if (!seen || seen.isPaid || seen.isConfirmed) return false;
  const begun = await begunFor(row, thing, openPayment(row.kind, id), seen.reference);
  if (begun.some(isDecided)) return false;
  await row.callOff?.(thing);
  // A bank that has asked for consent may still take the money: then it goes back.
  if (!begun.some(({ state }) => state === 'asking')) forgetPayment(row.kind, id);
  return true;
}
