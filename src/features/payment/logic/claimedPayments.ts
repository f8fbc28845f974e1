import { onSessionEnd } from '@/base/helpers/sessionBound';
import type { Payment } from '../shared/purchaseAdapter';

/** References of the payments that a checkout or another open screen is already checking. */
const claimed = new Set<string>();
onSessionEnd(() => claimed.clear());

/**
 * Call this in a screen that polls the payment itself: the background then leaves the payment alone. Returns a function
 * that releases the payment.
 */
export function claimForScreen({ paymentOrder }: Payment) {
  claimed.add(paymentOrder.reference);
  return () => void claimed.delete(paymentOrder.reference);
}

export const isClaimedByScreen = ({ paymentOrder }: Payment) => claimed.has(paymentOrder.reference);
