import { OrderSummary } from '../../cart/components/OrderSummary';
import type { PharmacyCart } from '../../data/pharmacyCart';
import { optionFee } from '../logic/due';
import type { Ordering } from '../logic/useOrdering';

/** The summary of the price for the chosen way to pay. */
export const DueSummary = ({ cart, payment }: { cart: PharmacyCart; payment: Ordering['payment'] }) => (
  <OrderSummary cart={cart} payment={{ fee: optionFee(payment.option), ...payment.due }} />
);
