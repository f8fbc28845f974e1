import { OrderSummary } from '../../cart/components/OrderSummary';
import type { PharmacyCart } from '../../data/pharmacyCart';
import { optionFee } from '../logic/due';
import type { PharmacyCheckout } from '../logic/usePharmacyCheckout';

/** The price summary for the selected payment option. */
export const DueSummary = ({
  cart,
  payment,
}: {
  cart: PharmacyCart;
  payment: PharmacyCheckout['payment'];
}) => <OrderSummary cart={cart} payment={{ fee: optionFee(payment.option), ...payment.due }} />;
