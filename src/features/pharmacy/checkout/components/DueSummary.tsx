import { OrderSummary } from '../../cart/components/OrderSummary';
import type { PharmacyCart } from '../../data/pharmacyCart';
import { feeOf } from '../logic/due';
import type { Ordering } from '../logic/useOrdering';

/** What it comes to in the way that is chosen. */
export const DueSummary = ({ cart, payment }: { cart: PharmacyCart; payment: Ordering['payment'] }) => (
  <OrderSummary cart={cart} payment={{ fee: feeOf(payment.option), ...payment.due }} />
);
