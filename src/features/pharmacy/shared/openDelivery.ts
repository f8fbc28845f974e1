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

/** Opens the page of a delivery whose rider can be followed. False where there is none. */
export function followRider(item: TrackedDelivery) {
  const isPossible = hasRider({ package_status: item.status, deliveryMethod: item.deliveryMethod });
  if (isPossible) navigationRef.navigate('OrderTrackingDetails', { item, isFromHome: true });
  return isPossible;
}
