import { forgetPayment, openPayment } from '../data/openPayments';
import type { Purchase } from '../shared/purchase';
import { begunFor, isDecided } from './begun';

/**
 * Cancels a thing that isn't paid and returns true. Returns false, and cancels nothing, when money has been taken or
 * may be, on any phone.
 */
export async function cancelUnpaid<Thing extends object>(row: Purchase<Thing>, thing: Thing) {
  const id = row.idOf(thing);
  const seen = await row.look(thing).catch(() => undefined);
  if (!seen || seen.isPaid || seen.isConfirmed) return false;
  const begun = await begunFor(row, thing, openPayment(row.kind, id), seen.reference);
  if (begun.some(isDecided)) return false;
  await row.callOff?.(thing);
  // While the bank asks for consent it may still take the money, which then has to go back. So that payment stays
  // remembered.
  if (!begun.some(({ state }) => state === 'asking')) forgetPayment(row.kind, id);
  return true;
}
