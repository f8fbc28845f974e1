import { navigationRef } from '@/base/navigation/ref';
import { isFlash } from '../logic/deliveryMethod';
import { orderIdOf } from '../logic/orderIdOf';
import { hasRider } from '../orders/logic/packages';
import type { TrackedDelivery } from './OrderTrackingModal';

/** Opens the order of a delivery. */
export const openOrder = (item: TrackedDelivery) =>
  navigationRef.navigate('MyOrderDetails', {
    order_id: orderIdOf(item),
    isRxOrder: !!item.rxOrder,
    isFlash: isFlash(item),
  });

/** Opens the page on which the user can follow the rider. Returns false if the delivery has no rider. */
export function openRiderTracking(item: TrackedDelivery) {
  const canFollow = hasRider({ package_status: item.status, deliveryMethod: item.deliveryMethod });
  if (canFollow) navigationRef.navigate('OrderTrackingDetails', { item, isFromHome: true });
  return canFollow;
}
