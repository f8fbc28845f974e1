import { onSessionEnd } from '@/base/helpers/sessionBound';
import type { Payment } from '../shared/purchaseAdapter';

/** References of payments that a checkout, or an open screen, is already asking about. */
const asked = new Set<string>();
onSessionEnd(() => asked.clear());

/** Lets a screen ask about the payment, and nobody else. Returns a function that ends this. */
export function claimForScreen({ order }: Payment) {
  asked.add(order.reference);
  return () => void asked.delete(order.reference);
}

export const isClaimedByScreen = ({ order }: Payment) => asked.has(order.reference);
