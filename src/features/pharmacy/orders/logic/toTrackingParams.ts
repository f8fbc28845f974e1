import type { Routes } from '@/base/navigation/routes';
import type { TrackedPackage } from './packages';

type TrackingParams = Routes['OrderTrackingDetails'];

/** A delivery as pages outside this repository pass it. */
interface OutsideDelivery extends Omit<TrackedPackage, 'orderDetails'> {
  /** The id for tracking. The `id` and `runOrderId` of these pages are those of the order. */
  qmxId?: string;
  runOrderId?: string;
  address?: string;
  orderDetails?: { payments?: TrackedPackage['payments'] };
}

/**
 * Converts the parameters that pages outside this repository pass. The page shows a link to the order, unless they say
 * that they show the order themselves.
 */
export function toTrackingParams(
  params: TrackingParams | { item?: OutsideDelivery | null; isOrderdetail?: boolean },
): TrackingParams {
  const delivery = params.item ?? {};
  if (params.item && !('qmxId' in delivery)) return params as TrackingParams;
  const { qmxId, id, runOrderId, address, orderDetails, ...item } = delivery as OutsideDelivery;
  return {
    item: {
      ...item,
      id: qmxId,
      orderDetails: { id, runOrderId, ...orderDetails, deliveryDetails: { address } },
    },
    isFromHome: !('isOrderdetail' in params && params.isOrderdetail),
  };
}
