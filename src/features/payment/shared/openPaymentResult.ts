import type { Payment } from './purchaseAdapter';
import { loadPurchaseAdapter } from './purchases';

/** Opens the page that says how a payment ends. It asks until that is known. */
export async function openPaymentResult(payment: Payment) {
  const row = await loadPurchaseAdapter(payment.kind);
  row?.showResult({ end: 'unknown' }, payment);
}
