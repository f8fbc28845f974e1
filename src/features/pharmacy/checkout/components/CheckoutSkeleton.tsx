import { DeliveryAddressShimmer } from '../../cart/components/DeliveryAddressShimmer';
import { ShipmentSkeleton } from '../../cart/components/ShipmentSkeleton';

/** Placeholders for the address and the products, while the cart is read and its stock is checked. */
export const CheckoutSkeleton = () => (
  <>
    <DeliveryAddressShimmer />
    <ShipmentSkeleton />
  </>
);
