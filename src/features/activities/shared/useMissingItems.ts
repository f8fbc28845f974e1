import { useEffect, useState } from 'react';
import { useSelector } from 'react-redux';
import { SHIPMENT_TXT } from '@/base/helpers/activityTypes';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import type { SettledOrder } from '@/base/store/slices/preferences/shopping';
import type { RootState } from '@/base/store/state';
import { isSettled, addSettledOrder } from '@/features/pharmacy/data/settledOrders';
import {
  cancelOrderItemAPI,
  getCancelledOrderDetails,
  type OrderedItem,
} from '@/features/pharmacy/data/tracking';
import { deviceEvents } from '@/platform/events';
import { sendRequest } from '@/server/network/sendRequest';
import { errorToast, successToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { useQuery } from '@/server/network/useQuery';
import type { ActivityItem } from '../data/banners';
import { useActivities } from './useActivities';

/** The id of the order if its shipment was cancelled, by the buyer or by the pharmacy. */
const getCancelledOrderId = ({ type, status, orderDetails }: ActivityItem): string | undefined =>
  type === SHIPMENT_TXT && status === 'Cancelled' ? orderDetails?.id : undefined;

/** The missing items of an order, and those that can still be sent. If either list is empty, there is nothing to ask. */
async function fetchMissingItems(orderId: string) {
  const { body } = await sendRequest(getCancelledOrderDetails, { params: { orderId }, showLoader: false });
  const { cancelledItems = [], remainingItems = [] } = body ?? {};
  return cancelledItems.length && remainingItems.length ? [{ orderId, cancelledItems, remainingItems }] : [];
}
const noOrders: Awaited<ReturnType<typeof fetchMissingItems>> = [];

/** Orders that the warehouse doesn't send until the patient has decided about the remaining items. */
function useDelayedOrders() {
  const cancelledOrderIds = useActivities().flatMap(item => getCancelledOrderId(item) ?? []);
  const query = useQuery(cancelledOrderIds.length ? cancelledOrderIds : null, async ids =>
    (await Promise.all(ids.map(id => fetchMissingItems(id).catch(() => noOrders)))).flat(),
  );
  // More items of a delayed order may be missing by now.
  useOnReturn(query.refetch);
  return query.data ?? noOrders;
}

/** Returns a function that asks again about an order if some of its items are missing, and returns false otherwise. */
export function useAskAboutMissingItems() {
  const delayedOrders = useDelayedOrders();
  return (item: ActivityItem) => {
    const order = delayedOrders.find(({ orderId }) => orderId === getCancelledOrderId(item));
    if (order) deviceEvents.emit('askAboutMissingItems', order.orderId);
    return !!order;
  };
}

/** The order about which the patient is asked: the pressed one, or one with missing items that are new to the patient. */
export function useMissingItems() {
  const delayedOrders = useDelayedOrders();
  const settledOrders = useSelector(({ userReducer }: RootState) => userReducer.settledOrders);
  const [closedOrders, setClosedOrders] = useState<readonly SettledOrder[]>([]);
  const [pressedOrderId, setPressedOrderId] = useState<string>();
  useEffect(() => deviceEvents.on('askAboutMissingItems', setPressedOrderId), []);
  const order =
    delayedOrders.find(({ orderId }) => orderId === pressedOrderId) ??
    delayedOrders.find(({ orderId, cancelledItems }) =>
      cancelledItems.some(
        ({ sku }) => ![settledOrders, closedOrders].some(orders => isSettled(orders, orderId, sku)),
      ),
    );

  function close() {
    setPressedOrderId(undefined);
    if (!order) return;
    const skus = order.cancelledItems.map(({ sku }) => sku);
    setClosedOrders(addSettledOrder(closedOrders, order.orderId, skus));
  }
  const { mutateAsync: cancel, isPending } = useMutation(async (selectedItems: readonly OrderedItem[]) => {
    const items = selectedItems.map(({ sku, quantity }) => ({ sku, quantity }));
    try {
      const params = { orderId: order!.orderId, items };
      const { message } = await sendRequest(cancelOrderItemAPI, { params, showLoader: false });
      close();
      successToast(message);
      deviceEvents.emit('callOrderAndUpcommingAppointmentAPIOnHome');
    } catch (error) {
      errorToast(error);
    }
  });
  return { order, cancel, isPending, close };
}
