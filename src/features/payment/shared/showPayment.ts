import type { Payment } from './purchase';
import { purchaseOf } from './purchases';

/** Opens the page that says how a payment ends. It asks until that is known. */
export async function showPayment(payment: Payment) {
  const row = await purchaseOf(payment.kind);
  row?.tell({ end: 'unknown' }, payment);
}
