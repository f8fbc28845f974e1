import { rememberCharge } from '../data/charges';
import { markPaymentDropped, openPaymentsFor } from '../data/openPayments';
import type { PurchaseAdapter } from '../shared/purchaseAdapter';
import { findExistingPayments, isCommitted } from './existingPayments';

/**
 * Cancels an unpaid thing, since its buyer wants something else, and returns true. Returns false, and cancels nothing,
 * when money has been taken or may be, on any phone. Throws when its server doesn't answer, or refuses that.
 */
export async function cancelIfUnpaid<Thing extends object>(row: PurchaseAdapter<Thing>, thing: Thing) {
  const id = row.idOf(thing);
  const seen = await row.fetchStatus(thing);
  if (seen.isPaid || seen.isConfirmed) return false;
  if ((await findExistingPayments(row, thing, seen.reference)).some(isCommitted)) return false;
  if (!seen.isCancelled) await row.refund(thing, 'Something else is wanted');
  rememberCharge(row.kind, id, 0);
  openPaymentsFor(row.kind, id).forEach(markPaymentDropped);
  return true;
}
