import type { Payment } from './purchaseAdapter';
import { loadPurchaseAdapter } from './purchases';

/** Opens the screen with the result of a payment, which keeps checking until the result is known. */
export async function openPaymentResult(payment: Payment) {
  const adapter = await loadPurchaseAdapter(payment.kind);
  adapter?.showResult({ end: 'unknown' }, payment);
}
