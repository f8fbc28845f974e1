import { ShipmentSkeleton } from '../../cart/components/ShipmentSkeleton';
import { DeliveryAddressShimmer } from '../../cart/components/DeliveryAddressShimmer';

/** Outlines of the address and the products, while the cart is checked against the stock. */
export const CheckoutSkeleton = () => (
  <>
    <DeliveryAddressShimmer />
    <ShipmentSkeleton />
  </>
);
