import { ShipmentSkeleton } from '../../cart/components/ShipmentSkeleton';
import { DeliveryAddressShimmer } from '../../cart/components/DeliveryAddressShimmer';

/** While the shop looks on its shelves: where it goes, and what it is. */
export const CheckoutSkeleton = () => (
  <>
    <DeliveryAddressShimmer />
    <ShipmentSkeleton />
  </>
);
