import type { Routes } from '@/base/navigation/routes';
import type { TrackedPackage } from './packages';

type Followed = Routes['OrderTrackingDetails'];

/** A delivery as pages outside this repository know it. */
interface GivenDelivery extends Omit<TrackedPackage, 'orderDetails'> {
  /** The id for tracking. Their `id` and `runOrderId` are the order's. */
  qmxId?: string;
  runOrderId?: string;
  address?: string;
  orderDetails?: { payments?: TrackedPackage['payments'] };
}

/** They say that they show the order themselves; otherwise there is a way to it. */
export function deliveryToFollow(
  given: Followed | { item?: GivenDelivery | null; isOrderdetail?: boolean },
): Followed {
  const delivery = given.item ?? {};
  if (given.item && !('qmxId' in delivery)) return given as Followed;
  const { qmxId, id, runOrderId, address, orderDetails, ...item } = delivery as GivenDelivery;
  return {
    item: {
      ...item,
      id: qmxId,
      orderDetails: { id, runOrderId, ...orderDetails, deliveryDetails: { address } },
    },
    isFromHome: !('isOrderdetail' in given && given.isOrderdetail),
  };
}
