import { rememberCharge } from '../data/charges';
import { markPaymentDropped, openPaymentsFor } from '../data/openPayments';
import type { PurchaseAdapter } from '../shared/purchaseAdapter';
import { findExistingPayments, isCommitted } from './existingPayments';

/**
 * Cancels an unpaid order, since the buyer wants something else, and returns true. Returns false, and cancels nothing,
 * if money has been taken or may be, on any phone. Throws if the server doesn't answer, or refuses to cancel the order.
 */
export async function cancelIfUnpaid<Order extends object>(adapter: PurchaseAdapter<Order>, order: Order) {
  const id = adapter.idOf(order);
  const serverStatus = await adapter.fetchStatus(order);
  if (serverStatus.isPaid || serverStatus.isConfirmed) return false;
  if ((await findExistingPayments(adapter, order, serverStatus.reference)).some(isCommitted)) return false;
  if (!serverStatus.isCancelled) await adapter.refund(order, 'Something else is wanted');
  rememberCharge(adapter.kind, id, 0);
  openPaymentsFor(adapter.kind, id).forEach(markPaymentDropped);
  return true;
}
